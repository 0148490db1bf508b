// The opening film. Its people, monsters and Wren stand still in their pictures; clips make them hop and change one for another.
import { halves, picture, place } from './draw/base.mjs';
import { egg } from './draw/kettle.mjs';
import { whole } from './draw/monsters.mjs';
import * as film from './draw/opening.mjs';
import { lookOf } from './monsters.mjs';

const lands = { country: film.country, office: film.office, desks: film.desks };
const softLands = { evening: film.evening, page: film.page, storm: film.storm, nest: film.nestLand };  // two fit on a page of the atlas
const marchers = 'blot grumbler hothead bonehead lateClock lastBiscuit sourPumpkin mutterCap'.split(' ');

const thing = (name, width, height, parts, options) => picture(`Assets/opening/${name}.png`, width, height, parts, options);
const standing = (name, parts, detail = 1.5, margin = 80) => thing(name, 128, 128, parts, { pivot: [0.5, 0], margin, detail });
const queue = { waits: film.names, writes: ['siskin', 'plover', 'pipit'], skips: ['siskin', 'plover'], waves: film.names };

export const group = 'opening';
export const pictures = [
  [[lands, 1], [softLands, 0.625]].map(([drawn, detail]) => Object.entries(drawn).map(([name, draw]) =>
    halves(`Assets/opening/${name}`, film.width, film.height, draw(), detail))),
  thing('bunting', film.width, 150, film.bunting()), thing('cloud', 420, 280, film.cloudInFront(), { margin: 200, detail: 0.75 }), thing('paper', film.width, 520, film.paper(), { margin: 0 }),
  Object.entries(queue).map(([pose, names]) => names.map(name => standing(`${name}-${pose}`, film.citizen(name, pose)))),
  thing('step', 148, 90, film.step(), { pivot: [0.5, 0] }), thing('grumble', 90, 60, film.grumble()), thing('book', 340, 190, film.openBook(), { margin: 30 }),
  [1, 2, 3].map(line => thing(`line-${line}`, 100, 16, film.written(line + 4), { pivot: [0, 0.5], margin: 6, detail: 1.5 })),
  thing('book-near', 680, 380, film.bigBook(), { margin: 60 }), thing('drop', 30, 60, film.raindrop(), { margin: 6 }), thing('rain', 8, 40, film.rainStreak(), { margin: 2 }),
  thing('run', 26, 80, place(0, 0, film.run()), { pivot: [0.5, 1], margin: 4 }), thing('bolt', 160, 420, film.bolt()), thing('ink', 460, 400, film.blot(), { detail: 1.5 }),
  thing('eye', 60, 72, film.eye(), { margin: 4 }), thing('pupil', 26, 32, film.pupil(), { margin: 4 }), thing('boot', 120, 96, film.boot(), { pivot: [0.5, 0] }),
  marchers.map(name => standing(name, whole(lookOf(name)), 1.75)), standing('kingGrudge', whole(lookOf('kingGrudge')), 2, 110),
  thing('gleam', 80, 80, film.gleam()), thing('cover', 440, 520, film.cover()), thing('nest-behind', 800, 330, film.nestBehind(), { margin: 60 }), thing('nest-before', 800, 330, film.nestBefore(), { margin: 160 }),
  standing('egg', egg(), 1), standing('wren-rises', film.clerk(false), 2, 140), standing('wren-ready', film.clerk(true), 2, 140), thing('desk', 710, 340, film.lastDesk(), { pivot: [0.5, 1], margin: 190 }),
].flat(4);
