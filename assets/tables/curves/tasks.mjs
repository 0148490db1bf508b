import { achievementPrize, FIRST_DAYS, from, parcel, playerExperience } from '../balance.mjs';
import { authored } from '../authored.mjs';

// ---- Achievements: steps of a chain share its texts ----
function steps({ chain, StatId, first, steps: count, most = Infinity }, before) {
  const text = column => `AchievementTable.${column}.chain${chain}`;
  return from(1, count).map(step => ({
    Id: before + step, Name: text('Name'), Des: text('Des'), Type: chain, StatId,
    Value: Math.min(first * 2 ** (step - 1), most), Reward: achievementPrize(step),
  }));
}
const achievements = () => authored('achievements').reduce((rows, chain) => [...rows, ...steps(chain, rows.length)], []);

// ---- The first seven days ----
function firstDays() {
  const tasks = from(1, 7).flatMap(day => authored('firstDays').filter(kind => kind[`day${day}`] > 0).map(kind => ({ kind, day })));
  const { marks, worth, boxes, boxEvery, boxPrize } = FIRST_DAYS;
  const rows = tasks.map(({ kind, day }, place) => {
    const [[thing, count]] = parcel(worth, String(kind.pays));
    const Des = `SevenDayServiceTable.Des.kind${kind.text || kind.kind}`;
    return { Id: place + 1, Des, Day: day, StatId: kind.StatId, SetId: kind.SetId, Value: kind[`day${day}`], Reward: `29|${marks},${thing}|${count}` };
  });
  const chests = from(1, boxes).map(box => ({ Id: 94 + box, Des: '-', Day: 9999, Value: boxEvery * box, Reward: `1|${boxPrize(box)}` }));
  return [...rows, ...chests];
}

export default {
  MallExpTable: () => from(1, 200).map(level => ({ Id: level, Exp: playerExperience(level) })),
  AchievementTable: achievements,
  SevenDayServiceTable: firstDays,
};
