// Whether each line of stages.tsv keeps what makes the road worth walking: no two neighbours alike, nobody before his time, a boss
// with company. Packing stops at a line that doesn't.
import { readFileSync } from 'node:fs';
import { authored, english } from './authored.mjs';
import { breaths, budget, grounds, homes, moments, momentsOf, read, rhythms, roles, rows, rules, sides, worth } from './rhythms.mjs';

const file = name => readFileSync(new URL(name, import.meta.url), 'utf8');
const faces = read(file('stages.tsv'));
const monsters = new Map(authored('EnemyTable').map(row => [english(`EnemyTable.Name.${row.Id}`), row]));
const lastBosses = authored('regions').map(({ boss }) => english(`EnemyTable.Name.${boss}`));

const names = cell => cell ? [...new Set(cell.split(/ [+>] /))] : [];
const monstersOf = stage => Object.keys(roles).filter(role => role !== 'boss').flatMap(role => names(stage[role]));

const travellers = ['Count Me Out', 'Big Drama', 'The Last Straw', 'Duchess Ptoo', 'Big Yawn', 'Whiner',  // they are seen everywhere
  'Tpyo', 'Echo', 'Last Biscuit', 'Awkward Guest', 'Bookworm', 'Fibber'];               // and they look in early, so that each of the first stages has a face of its own

const faults = [];
const expect = (stage, isSo, fault) => isSo || faults.push(`stages.tsv ${stage.id}, ${stage.name}: ${fault}`);

function checkWords(stage) {
  const words = { rhythm: rhythms, from: sides, grounds, rule: rules, breath: breaths };
  for (const [column, known] of Object.entries(words)) expect(stage, stage[column] in known, `unknown ${column} "${stage[column]}"`);
  for (const { name } of momentsOf(stage)) expect(stage, name in moments, `unknown moment "${name}"`);
  expect(stage, stage.isErrand || stage.id % 5 !== 3 || stage.rule !== '-', 'lacks the rule of its region');
  expect(stage, stage.name === english(`StageTable.Name.${stage.id}`), 'has another name in texts/en.tsv');
}

function checkMonsters(stage) {
  for (const [role, { kinds }] of Object.entries(roles)) for (const name of names(stage[role])) {
    const known = monsters.get(name);
    expect(stage, known && known.Id === kinds[name], `there is no ${name} among ${role}`);
    expect(stage, known?.region <= stage.region || travellers.includes(name), `${name} lives further on`);
  }
  const count = monstersOf(stage).length;
  expect(stage, stage.crowd && count >= 2 && count <= 8, `${count} kinds, or no crowd`);
}

const needed = {
  siege: 'heavy', stampede: 'heavy', wall: 'heavy', giant: 'heavy', hunt: 'runners', race: 'runners', postman: 'runners', thieves: 'runners', whistle: 'runners', guests: 'guest',
  gallery: 'shooters', volley: 'shooters', duels: 'elites', courts: 'elites', court: 'elites', duet: 'elites',
};

function checkBoss(stage) {
  const bosses = stage.boss.split(' + '), chapter = lastBosses[stage.region - 1];
  expect(stage, bosses.length === (/boss/.test(stage.moment) ? 2 : 1), 'its moment asks for another number of bosses');
  if (stage.isLast) expect(stage, bosses.at(-1) === chapter && stage.breath === 'exam', `is no exam, or does not end with ${chapter}`);
  else expect(stage, !bosses.includes(chapter) || (chapter === 'King Grudge' && stage.place >= 12), `${chapter} comes too early`);
  for (const word of [stage.rhythm, ...momentsOf(stage).map(({ name }) => name)]) expect(stage, !needed[word] || stage[needed[word]], `${word} needs ${needed[word]}`);
}

function checkRows(stage) {
  const table = rows(stage), end = table.find(({ End }) => End);
  const share = table.filter(({ Time, End }) => Time <= stage.length && !End).reduce((sum, row) => sum + row.EnemyCount * worth(row.EnemyId, row.EnemyLevel), 0) / budget(stage);
  expect(stage, Math.abs(share - 1) < 0.05, `its monsters are worth ${Math.round(100 * share)} % of what they should`);
  const company = table.filter(({ Time, End }) => Time === end.Time && !End).reduce((sum, row) => sum + row.EnemyCount, 0);
  expect(stage, company >= (stage.isErrand ? 4 : 8), `sends its boss with ${company} others only`);
  for (const name of monstersOf(stage))
    expect(stage, table.some(({ EnemyId }) => EnemyId === monsters.get(name).Id), `${name} never comes`);
}

/** Nobody waits long for the next surprise. */
function checkMoments(stage) {
  const times = [0, ...momentsOf(stage).filter(({ at }) => at).map(({ at }) => at * stage.length), stage.length];
  const longest = Math.max(...times.slice(1).map((time, place) => time - times[place]));
  expect(stage, longest < (stage.place < 10 ? 80 : 56), `has no surprise for ${Math.round(longest)} s`);
}

/** The first look at a stage belongs to its land. */
function checkOpening(stage) {
  const kinds = [...new Set(rows(stage).filter(({ Time }) => Time <= 20).map(({ EnemyId }) => EnemyId))];
  expect(stage, homes.get(kinds[0]) === stage.region, 'begins with somebody who lives elsewhere');
  expect(stage, kinds.length > 1, 'shows one kind only at its beginning');
}

function checkNeighbours(stage, before) {
  const looks = [monstersOf, ({ rhythm }) => rhythm, ({ boss }) => boss, ({ grounds }) => grounds];
  const differences = looks.filter(look => String(look(stage)) !== String(look(before))).length;
  expect(stage, differences >= 2 && stage.rhythm !== before.rhythm, `is too much like ${before.name}`);
  const last = ({ boss }) => names(boss).at(-1);
  expect(stage, stage.region > 2 || last(stage) !== last(before), `ends like ${before.name}`);  // the first hours stay fresh
}

const met = new Set(['Grumbler', 'Odd Socks', 'Bonehead']), lines = new Map();  // they come in the first battle of all
/** Newcomers are met one by one, or with one who is the first of his role, and no stage comes twice. */
function checkNews(stage) {
  for (const who of [monstersOf(stage), names(stage.boss)]) {  // a boss comes when the others are known
    const fresh = who.filter(name => !met.has(name));
    expect(stage, stage.place === 1 || stage.place > 12 || fresh.length < 3, `is the first with ${fresh.join(', ')}: newcomers shall meet two at most`);
    fresh.forEach(name => met.add(name));
  }
  const { id, region, name, place, length, stage: cell, ...face } = stage, line = JSON.stringify(face);
  expect(stage, !lines.has(line), `is ${lines.get(line)} again`);
  lines.set(line, name);
}

faces.forEach((stage, place) => {
  const before = faults.length;
  checkWords(stage);
  checkMonsters(stage);
  checkBoss(stage);
  if (!stage.isErrand) checkMoments(stage);
  if (faults.length === before) checkRows(stage);  // words that nobody knows make no rows
  if (place) checkNeighbours(stage, faces[place - 1]);
  if (stage.region > 1 && faults.length === before) checkOpening(stage);
  checkNews(stage);
});
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
