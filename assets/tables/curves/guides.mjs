import { missionGold } from '../balance.mjs';

export default {
  GuidedTasksTable: rows => rows.map((row, place) => ({ ...row, Reward: row.NextId ? missionGold(place + 1, row.stage) : 0 })),
};
