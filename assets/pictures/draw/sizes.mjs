// The map draws a duck as large as a house, to be recognised. In a battle things stand beside Wren, and must fit her.

// How many times larger than on the map: as one of many things, and as the greatest thing of a place.
const usual = [1.7, 3];
const kinds = {
  barrel: [1.1, 2], big: [1.7, 2.4], camp: [1.6, 2.4], cloth: [1.2, 1.9], commas: [1.2, 2], fence: [1.5, 2], gate: [1.7, 2.4], grass: [1.5, 2.4], heap: [1.2, 1.9], laden: [1.7, 2.5], line: [1.7, 2.2], medium: [1.2, 1.7],
  oasis: [1.4, 2.1], one: [1.7, 2.2], patch: [1.1, 1.8], planks: [1.4, 2], pool: [1.7, 2.3], post: [1.5, 2], reeds: [1.3, 1.9], ring: [1.2, 2.2], rock: [1.3, 2.2], row: [1.1, 1.6], stall: [1.7, 2.3], table: [1.3, 2], tent: [1.7, 2.4], towels: [1.3, 2.2],
};
const highest = [260, 400];

// What one could carry.
const little = new Set(('nest-with-eggs fox owl bottle-with-popping-cork hiking-boot top-hat snowflake cooking shallow-pan-of-food peacock strawberry honey-pot card-file-box ' +
  'linked-paperclips cross-mark fingerprint rosette page-with-curl').split(' '));

export function timesLarger(kind, name, height, isGreatest = false) {
  const at = Number(isGreatest), scale = Math.min((kinds[kind] ?? usual)[at], highest[at] / height);
  return kind === 'one' && little.has(name) ? 0.55 * scale : scale;
}
