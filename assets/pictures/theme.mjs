// What every panel is made of. The size is that of the face; outline and shadow lie around it.
import { box, colour, fade, glow, line, oval, picture } from './draw/base.mjs';
import {
  awning, backArrow, band, bar, bareHole, barFill, better, bottomBar, bubble, buttonKinds, card, check, chip, closeButton, counter, disc, dropdown, flat, frame, hole, input,
  inset, joystick, joystickKnob, knob, levelBadge, medal, medals, note, officeCard, pinnedNote, plumBox, plus, qualities, quiet, quietButton, raised, rays, redDot, ribbon, rows, sheet,
  slot, slotGlow, slotRim, speech, spotlight, stand, strokes, tab, tag, tick, toast, tongue, topBar, windowFrame, worse,
} from './draw/parts.mjs';

const part = (name, width, height, parts, options) => picture(`Assets/theme/${name}.png`, width, height, parts, options);

// Gloss and lip would smear in height, so these stretch sideways only.
const wide = edge => ({ borders: [edge, 0, edge, 0] });
const all = edge => ({ borders: [edge, edge, edge, edge] });
const isDirected = true;

// Red light from all sides, in steps.
// Red that seeps in from the edges of the screen.
const faint = size => Array.from({ length: 16 }, (_, i) => ((i + 1) / 16) ** 1.6 * (size - 8)).map(width =>
  `<path d="M${-size} ${-size}H${size}V${size}H${-size}z${roundedHole((size - width) / 2)}" fill="#E0183A" fill-rule="evenodd" opacity=".075"/>`);
const roundedHole = reach => `M${-reach} 0V${-reach * 0.6}Q${-reach} ${-reach} ${-reach * 0.6} ${-reach}H${reach * 0.6}Q${reach} ${-reach} ${reach} ${-reach * 0.6}` +
  `V${reach * 0.6}Q${reach} ${reach} ${reach * 0.6} ${reach}H${-reach * 0.6}Q${-reach} ${reach} ${-reach} ${reach * 0.6}z`;
const alarm = size => [88, 64, 44, 26, 12].map(width => box(0, 0, size, size, 0, 'none', `stroke="${colour.coral}" stroke-width="${width}" opacity=".2"`));

const buttons = Object.entries(buttonKinds).flatMap(([kind, look]) =>
  [112, 94, 74, 60].map(height => part(`button-${kind}-${height}`, 64, height, raised(64, height, 24, look), wide(28))));

const iconButtons = Object.keys(buttonKinds).map(kind =>
  part(`icon-button-${kind}`, 74, 74, raised(74, 74, 28, buttonKinds[kind], 7)));

const fills = { leaf: colour.leaf, sky: colour.sky, coral: '#F0414F', honey: colour.honey };

// Where the three stand who lead a ranking.
const podium = ([light, dark]) => [box(0, 0, 72, 120, 22, colour.ink), box(0, 0, 62, 110, 18, fade(light, dark, 0.3, 0.7)),
  box(0, -42, 46, 13, 6, colour.white, 'opacity=".45"')];
const steps = [['#FFE27A', '#F0A422'], ['#C7D4E4', '#8FA2BC'], ['#E9B184', '#B9733F']];

export const group = 'ui';
export const pictures = [
  buttons, iconButtons, part('close', 68, 68, closeButton()),
  part('frame', 128, 160, frame(128, 160), all(56)),
  part('inset', 56, 56, inset(56, 56), all(24)),
  Object.entries(rows).map(([name, row]) => part(`row-${name}`, 56, 56, row(56, 56), all(24))),
  part('offer', 56, 56, box(0, 0, 56, 56, 20, colour.white), all(22)),
  part('office-card', 80, 120, officeCard(80, 120), { borders: [34, 34, 34, 70] }),
  part('flat', 56, 56, flat(56, 56), all(23)), part('quiet', 60, 60, quiet(60, 60), all(25)), part('button-quiet', 64, 70, quietButton(64, 70), wide(28)),
  part('paper', 96, 120, sheet(96, 120), { borders: [44, 8, 44, 60] }),
  part('cost', 60, 58, inset(60, 58, 29), wide(29)),
  part('toast', 72, 64, toast(72, 64), all(31)),
  part('ribbon', 120, 68, ribbon(120, colour.coral), { ...wide(44), margin: 48 }),
  qualities.map(({ field }, i) => part(`ribbon-${i + 1}`, 120, 68, ribbon(120, field), { ...wide(44), margin: 48 })),
  part('bar', 48, 38, bar(48, 38), wide(20)),
  Object.entries(fills).map(([name, tint]) => part(`bar-fill-${name}`, 48, 38, barFill(48, 38, tint), wide(20))),
  part('counter', 60, 44, counter(60), wide(26)),
  qualities.map((quality, i) => part(`slot-${i + 1}`, 108, 108, slot(108, quality), { detail: 1.5 })),
  part('slot-chosen', 108, 108, slotRim(108), all(40)), part('slot-ready', 108, 108, [slotGlow(108), slotRim(108)], { ...all(40), margin: 44 }),
  part('slot-shade', 108, 108, box(0, 0, 112, 112, 23, colour.white)),
  part('chip', 36, 36, chip(36)), part('better', 36, 36, better(36)), part('worse', 36, 36, worse(36)), part('plus', 34, 34, plus(34)),
  part('tick', 32, 32, tick(32, '#00A038')), part('tick-large', 48, 48, tick(48, '#B4EE7A', '#2C6A14')),
  Object.entries(strokes).map(([name, path]) => part(name, 32, 32, line(path, 6, colour.white), { isDirected: name === 'next' })),
  part('back', 48, 48, backArrow(), { isDirected }),
  part('hole', 108, 108, hole(108, false)), part('hole-locked', 108, 108, hole(108, true)), part('hole-bare', 108, 108, bareHole(108)),
  part('red-dot', 28, 28, redDot()), part('level-badge', 42, 42, levelBadge('#FFA41C')),
  part('level-badge-leaf', 42, 42, levelBadge(colour.leaf)), part('level-badge-sky', 42, 42, levelBadge(colour.sky)),
  part('tab-open', 48, 52, tab(48, 52, true), wide(20)), part('tab-closed', 48, 52, tab(48, 52, false), wide(20)),
  part('check-off', 44, 44, check(false)), part('check-on', 44, 44, check(true)),
  part('slider-track', 40, 24, bar(40, 24), wide(14)), part('slider-knob', 44, 44, knob(44)),
  part('input', 56, 60, input(56, 60), all(22)),
  part('dropdown', 96, 60, dropdown(96, 60), { borders: [22, 0, 56, 0], isDirected }),
  part('bubble', 112, 50, bubble(), { borders: [75, 0, 23, 0], isDirected }),
  part('speech', 112, 72, speech(), { borders: [24, 24, 56, 24], isDirected }), part('note', 112, 72, note(), all(24)),
  part('spotlight', 64, 64, spotlight(64, 20, '#1C0D26'), all(24)),
  part('joystick', 196, 196, joystick()), part('joystick-knob', 88, 88, joystickKnob()),
  part('plum', 64, 74, plumBox(64, 74), all(30)), part('window', 64, 74, windowFrame(64, 74), all(30)), part('shade', 64, 64, box(0, 0, 64, 64, 28, colour.ink, 'opacity=".55"'), all(31)),
  part('pill', 72, 62, box(0, 0, 72, 62, 31, colour.white), wide(32)),
  part('head', 32, 230, box(0, 0, 80, 230, 0, fade(colour.plumLight, colour.plum)), { ...wide(8), margin: 0 }),
  part('paper-fade', 32, 174, box(0, 0, 80, 174, 0, fade('#F8E4BE00', '#F8E4BE', 0, 0.36)), { ...wide(8), margin: 0 }),
  part('help', 44, 44, [oval(0, 0, 22, 22, colour.plumDark), line('M-6 -6A6 6 0 1 1 2 0Q0 1 0 5M0 12V12.1', 5, '#E3D3F8')]),
  part('help-paper', 38, 38, [oval(0, 0, 19, 19, colour.paperLine), line('M-5 -5A5 5 0 1 1 2 0Q0 1 0 4.5M0 10V10.1', 4.5, colour.white)]),
  part('top-bar', 32, 112, topBar(48, 112), wide(8)), part('bottom-bar', 32, 118, bottomBar(48, 118), wide(8)),
  part('tongue', 142, 104, tongue(142, 104)), part('stand', 300, 90, stand(300)), part('pinned-note', 430, 190, pinnedNote(430, 190), { isDirected }),
  steps.map((tints, i) => part(`podium-${i + 1}`, 72, 120, podium(tints), all(32))),
  part('awning', 150, 100, awning(), { margin: 2 }),
  part('bottom-bar-open', 72, 138, raised(72, 138, 26, buttonKinds.primary), wide(32)),
  part('disc', 74, 74, disc(74)), part('disc-small', 44, 44, disc(44)), part('tag', 40, 34, tag(40, 34), wide(18)), part('tag-golden', 48, 46, tag(48, 46, ['#FFE78C', '#FFBE3D']), wide(23)),
  part('lane', 56, 56, [box(0, 0, 56, 56, 24, '#E4D6C2'), box(0, 1.5, 51, 52, 22, colour.white)], all(25)),
  part('step', 68, 68, [oval(0, 0, 34, 34, colour.ink), oval(0, 0, 29, 29, fade('#FFE27A', '#FFAE1A'))]),
  part('step-later', 68, 68, [oval(0, 0, 34, 34, colour.ink), oval(0, 0, 29, 29, fade('#D5CEDB', '#ADA4B8'))]),
  part('step-limit', 636, 8, line('M-316 0H318', 5, '#E58A2E', 'stroke-dasharray="2 13"')),
  part('stamp', 108, 108, [oval(0, 0, 50, 50, 'none', `stroke="${colour.coral}" stroke-width="5"`), oval(0, 0, 42, 42, 'none', `stroke="${colour.coral}" stroke-width="2.5"`)]),
  part('dot', 16, 16, [oval(0, 0, 10, 10, colour.ink), oval(0, 0, 7.5, 7.5, colour.white)]),
  Object.entries(medals).map(([name, look]) => part(`medal-${name}`, look.size, look.size, medal(look))),
  qualities.map((quality, i) => ({ ...part(`card-${i + 1}`, 96, 120, card(96, 120, quality), all(44)), group: 'cards' })),
  qualities.map((quality, i) => ({ ...part(`band-${i + 1}`, 64, 54, band(64, 54, quality), wide(24)), group: 'cards' })),
  part('swatch', 40, 40, [box(0, 0, 40, 40, 13, colour.ink), box(0, 0, 34, 34, 10, colour.white)], all(16)),
  part('white', 16, 16, box(0, 0, 16, 16, 0, colour.white), { margin: 0 }),
  part('glow', 128, 128, oval(0, 0, 64, 64, glow(colour.white))),
  part('rays', 512, 512, rays(256), { margin: 0, detail: 0.5 }),  // soft anyway
  part('alarm', 96, 96, alarm(96), { ...all(47), margin: 0 }), part('faint', 84, 84, faint(84), { ...all(38), margin: 0 }),
  part('shadow', 88, 28, oval(0, 0, 44, 13, colour.ink, 'opacity=".3"')),
].flat(2);
