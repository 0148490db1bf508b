import { from } from '../balance.mjs';

export default {
  LevelRewardTable: () => from(1, 20).map(step => ({ Id: step, Level: 3 * step, FreeReward: '1|20', Reward1: '1|60', Reward2: '42|1' })),
};
