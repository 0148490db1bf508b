import { from } from '../balance.mjs';

// Slots 1 to 6 of Wren's gear, and the five sockets of each: 11 to 15 and so on. All are empty.
const slots = from(1, 6);
export default {
  SaveRole1Table: () => [...slots, ...slots.flatMap(slot => from(10 * slot + 1, 10 * slot + 5))].map(Id => ({ Id, Value: 0 })),
};
