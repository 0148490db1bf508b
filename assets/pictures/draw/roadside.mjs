// Where the battles of the road are fought. The first eight stages are one day, each at its own hour; from there on a place is a
// line and serves several stages, which tables/places.tsv names. lands/families.xml says how the air moves there.
//
// A line: name | light and dark of the ground | what it is made of and what lies on it (ground.mjs) | the patch under each group of
// things | court | light | air (all four underfoot.mjs) | what stands there, in the words of maps.mjs: nothing that could be taken for
// somebody to fight, the greatest first, and the third is seen most. What the region's map has already costs nothing.
import { box, line, mix, oval, place, randomNumbers } from './base.mjs';
import { blob, clear, deep, marks, weaves } from './ground.mjs';
import {
  airOf, clover, courtOf, crack, d, daisy, drop, feather, flag, flyingSock, frame, gust, lightOf, lily, patches, porridge, puddle, puff, rays, round, scattered, seed, shade, soft,
  some, spark, stalk, straw, sun,
} from './underfoot.mjs';

const { clumps, meadows } = marks;
// Monsters are dark: also at night, the ground is lighter than they are.
const leastLight = 0.57;
const lightness = hex => [0.3, 0.59, 0.11].reduce((sum, share, i) => sum + share * parseInt(hex.slice(1 + 2 * i, 3 + 2 * i), 16) / 255, 0);
function moonlit(tints) {
  const power = Math.min(1, Math.log(leastLight) / Math.log(lightness(mix(...tints, 0.4))));
  return tints.map(tint => deep(tint, power));
}

const bare = (tints, mark, weave, ...laid) => { const [light, dark] = moonlit(tints.split(' ')); return { ground: mix(light, dark, 0.45), light, dark, mark, shade: '#1E5B45', weave, marks: laid }; };
const meadow = (tints, mark, ...laid) => bare(tints, mark, undefined, ...laid);

// lane     the colour of the way through; isLaid: it is made of stones or mats to step on; isIndoors: no trees grow there
// court    what lies around Kettle; flat: what lies on the ground under something
// small, medium, large, other, landmark   what stands there, [kind of piece (places.mjs), icon, scale, its glow, whose region's]
// light    what lies over the ground and under the figures; air: small things that fly over them
const firstDay = [
  { name: '1-1',  // Office Steps: the sun has just come up
    ground: meadow('#C8F07C #8CCF54', '#58A83A', clumps(7), meadows(1.5, '#FFFFFF', '#FFD93C', '#FFFFFF', '#FFF08A')), lane: '#FBE7B4',
    court: [round('#8FA85C', '#E2C48C', '#FFF6DC', '#F6E2B8')], flat: [soft(290, 190, '#D8B87C', 1), place(0, -3, soft(282, 184, '#F3DCA4', 1)), scattered(26, 240, 145, flag(62, '#FFF1CC'))],
    small: ['bench', '', 1.1], medium: ['lamp', '', 1.5], large: ['landmark', '', 1.1], other: ['inn', 'scroll', 1.6], landmark: ['tower', 'scroll', 2.2],
    light: [sun(-0.45, -0.45, '#FFF9A8', 0.7), frame('#177A4A', 0.42)], air: [seed, spark('#FFF6B0', 3)] },
  { name: '1-2',  // Warm Nest: noon, straw and feathers
    leaf: '#8CC832', ground: meadow('#FFE88C #F4C850', '#C89A2C', clumps(3), marks.straws(16, '#FFF3B0')), lane: '#C89458', isLaid: true,
    court: [oval(0, 0, 292, 232, '#B98A34'), oval(0, 0, 282, 222, '#E2B350'), scattered(420, 262, 204, straw('#EBC25C')), some(26, i => place(280 * Math.cos(i * 0.242), 220 * Math.sin(i * 0.242), line('M-36 0H36', 11, i % 2 ? '#A8743C' : '#C08C4C'), { turn: i * 13.9 + 84 }))],
    flat: [soft(290, 190, '#D9A93C', 1), place(0, -3, soft(282, 184, '#F7D464', 1)), scattered(150, 260, 160, straw('#E0B048'))],
    small: ['one', 'sunflower', 0.9], medium: ['medium', '', 1.2], large: ['inn', 'egg', 1.6], other: ['large', '', 1.5], landmark: ['tree', 'nest-with-eggs', 2.3],
    light: [sun(0.1, -0.48, '#FFFCD0', 0.8), frame('#4F9A1E', 0.42)], air: [feather('#FFFFFF'), feather('#FFE08A')] },
  { name: '1-3',  // Milk Lane: a shower on cobbles
    leaf: '#1FA08C', ground: bare('#A4D0E8 #6CA4CC', '#3C9484', weaves.cobbles, marks.pools(2.4, '#BCECFA')), lane: '#D8ECF4',
    court: [round('#2F7C84', '#5C8CB0', '#C4E2F2', '#94BEDA'), place(-150, 60, puddle(70, 4)), place(140, -90, puddle(54, 6)), place(70, 130, puddle(46, 8))],
    flat: [soft(300, 170, '#5C8CB0', 1), scattered(34, 255, 130, flag(50, '#A8CCE2')), place(-90, 30, puddle(96, 3)), place(130, -40, puddle(70, 7))],
    small: ['barrel', 'glass-of-milk', 0.7], medium: ['fence', '', 1.3], large: ['stall', 'glass-of-milk', 1.6], other: ['house', '', 1.7], landmark: ['inn', 'cow', 2.6],
    light: [frame('#0C4A7C', 0.6, 0.4)], air: [drop] },
  { name: '1-4',  // Porridge Rock: steam over bare stone
    leaf: '#9CBC54', ground: bare('#ECE4F0 #C8BCD8', '#9CAC7C', undefined, marks.cracks(3), marks.pebbles(4), clumps(2)), lane: '#FFF0D0',
    court: [round('#B98A50', '#C9A47C', '#FFF4DC', '#EED8B4'), place(0, 30, porridge(150, 5))],
    flat: [soft(300, 200, '#B99C80', 1), place(0, -4, soft(292, 194, '#DCC8AC', 1)), soft(240, 150, '#ECDCC2', 1, 8), scattered(9, 220, 130, crack), place(-120, -30, porridge(110, 3)), place(140, 70, porridge(76, 9))],
    small: ['table', 'hot-beverage', 0.7], medium: ['rock', 'spoon', 1.1], large: ['rock', 'pot-of-food', 1.3], other: ['arch', '', 1.4], landmark: ['rock', 'bowl-with-spoon', 2.2],
    light: [sun(-0.3, -0.46, '#FFFFFF', 0.6), frame('#C8702C', 0.4)], air: [puff, spark('#FFF0C0', 2)] },
  { name: '1-5',  // Sock Line: a windy washing day
    leaf: '#FF9CC4', ground: meadow('#B8F4B0 #66D09C', '#2CA684', clumps(7), meadows(1.3, '#FFFFFF', '#FFFFFF', '#8CC8FF')), lane: '#F4F4D0',
    court: [oval(0, 6, 292, 232, '#4F8F52', 'opacity=".6"'), some(2, i => d(blob([286, 278][i], [226, 219][i], randomNumbers(12), 22), ['#7FA6C8', '#F4F8FC'][i])), some(13, i => { const at = i * 42 - 252, half = Math.sqrt(Math.max(0, 1 - (at / 262) ** 2)); return [box(at, 0, 21, half * 394, 0, '#8FB8DC', 'opacity=".5"'), Math.abs(at) < 200 && box(0, at * 0.9, Math.sqrt(1 - (at * 0.9 / 206) ** 2) * 500, 19, 0, '#8FB8DC', 'opacity=".5"')]; })],
    flat: [soft(290, 185, '#D4FAA8', 0.9), scattered(30, 260, 150, daisy)],
    small: ['one', 'basket', 0.8], medium: ['towels', '', 1.2], large: ['line', 'socks', 1.8], other: ['large', '', 1.5], landmark: ['line', '', 2.1],
    light: [sun(0.4, -0.44, '#FFFFFF', 0.6), frame('#0F7CA8', 0.42)], air: [gust, flyingSock] },
  { name: '1-6',  // Duck Pond: golden hour on a jetty
    leaf: '#B4C43C', ground: meadow('#FFE0CC #F6BCA4', '#A8AC48', clumps(7), meadows(0.8, '#FFFFFF', '#FF9A3C'), marks.pools(1.2, '#7CDCE4')), lane: '#D89A54', isLaid: true,
    court: [oval(0, 0, 292, 232, '#E9DDA8'), oval(0, 0, 284, 224, '#3E93BE'), oval(0, 4, 272, 212, '#6CC0E2'), some(11, i => { const x = i * 44 - 220, half = Math.sqrt(1 - (x / 262) ** 2) * 186; return [box(x, 4, 40, half * 2, 6, '#7A5638'), box(x, 0, 40, half * 2, 6, i % 2 ? '#D2A878' : '#C4986A'), line(`M${x - 8} ${-half * 0.6}V${half * 0.5}`, 2, '#A87C50')]; })],
    flat: [soft(298, 196, '#E9DDA8', 1, 6), place(0, 0, soft(298, 196, '#3E93BE', 1, 6), { scale: 0.94 }), place(0, 6, soft(298, 196, '#6CC0E2', 1, 6), { scale: 0.9 }),
      [[-150, -40], [30, -90], [120, 50]].map(([x, y]) => line(`M${x} ${y}q20 -9 40 0t40 0`, 4, '#FFFFFF', 'opacity=".8"')), place(-120, 70, lily('#F2A8C4')), place(90, -20, lily()), place(-20, 100, lily()), place(170, 90, lily('#FFFFFF'))],
    small: ['reeds', '', 0.8], medium: ['reeds', '', 1.3], large: ['boat', 'duck', 1.5], other: ['large', '', 1.7, '', 2], landmark: ['pool', 'duck', 2.4],
    light: [sun(0.5, -0.42, '#FFF6B0', 0.9), frame('#E8683C', 0.5)], air: [spark('#FFF0A8', 2.6), seed] },
  { name: '1-7',  // Hay Bend: the sun goes down behind the stubble
    leaf: '#F08A34', ground: meadow('#FFCC80 #F2A054', '#C06A24', clumps(4), marks.straws(9, '#FFE8A0')), lane: '#FFE4A4',
    court: [round('#A8541C', '#C87C34', '#FFCB68', '#F2B050'), scattered(150, 250, 190, straw('#F2C868'))],
    flat: [soft(300, 200, '#F4BC4C', 1), some(11, i => line(`M${-250 + Math.abs(i - 5) * 18} ${i * 32 - 160}H${250 - Math.abs(i - 5) * 18}`, 9, '#B87C2C', 'stroke-dasharray="16 12"'))],
    small: ['one', 'sheaf-of-rice', 0.9], medium: ['medium', '', 1.3], large: ['heap', 'sheaf-of-rice', 1.2], other: ['barrel', 'sheaf-of-rice', 1], landmark: ['landmark', '', 1.5],
    light: [sun(-0.52, -0.36, '#FFF08A', 1), rays('#FFF0A0', 0.12, 0.7), frame('#A82C50', 0.55)], air: [stalk, spark('#FFC870', 2.4)] },
  { name: '1-8',  // Clover Field: night, and somebody has lit the clover
    leaf: '#2CA8B4', ground: meadow('#3CB49C #1C7C84', '#5CE0A4', clumps(5), meadows(1, '#E4FF9C', '#BFF0FF')), lane: '#A8E0C0',
    court: [round('#2C6A4C', '#4F9A68', '#B4EBAA', '#8FD494'), scattered(60, 250, 190, clover)],
    flat: [soft(300, 200, '#2F9C74', 1), scattered(80, 265, 165, clover)],
    small: ['patch', 'four-leaf-clover', 0.8, '#D8FF8C'], medium: ['ring', 'mushroom', 1.3, '#A8FFD0'], large: ['doortree', '', 1.8], other: ['large', '', 1.6], landmark: ['lamp', '', 1.9],
    light: [sun(0, 0.02, '#8CFFD0', 0.3, 0.7), frame('#0C1464', 0.85, 0.35)], air: [spark('#E9FF7A', 4), spark('#BFE0FF', 1.6)] },
];

// Under each group lies a patch, and on bare ground more of what lies about.
function patch(look, [word, tint], seed) {
  const random = randomNumbers(seed), lain = look.marks.flatMap(([draw, count, reach]) => some(Math.round(count * 0.9), () => {
    const turn = random() * 2 * Math.PI, away = Math.sqrt(random());
    return place(Math.cos(turn) * away * Math.max(290 - reach, 60), Math.sin(turn) * away * Math.max(190 - reach, 40), draw(random, look));
  }));
  return place(0, 0, [patches[word](tint, seed, look.ground), word === 'bare' && lain], { scale: 0.48 });
}

// Pale earth by day, and by night as the moon shows it.
const isDim = hex => [1, 3, 5].reduce((sum, at) => sum + parseInt(hex.slice(at, at + 2), 16), 0) < 440;
export const laneThrough = (ground, court = '#F6DCA8') => isDim(ground) ? deep(ground, 0.42) : mix(court, '#FFF0C8', 0.65);

const floors = /^(boards|parquet|quilt|roofs|lilies|ripples [4-9])/;  // one steps on something there

function read(row, i) {
  const [title, tints, lying, under, court, light, air, pieces] = row.split(/ *\| /), [name] = title.split(' '), [bright, dark] = moonlit(tints.split(' ').map(clear));
  const words = lying.split(', '), laid = words.filter(word => !(word in weaves)).map(word => word.split(' ')).map(([mark, count, ...more]) => marks[mark](Number(count), ...more));
  const look = { ground: mix(bright, dark, 0.3), light: mix(bright, '#FFFFFF', 0.2), dark, mark: deep(dark, 1.5), shade: '#2A2A4A', weave: weaves[words[0]], marks: laid };
  const [landmark, large = ['large'], more] = pieces.split(', ').map(piece => piece.split(' ')), isRegional = ['landmark', 'palace'].includes(landmark[0]);
  return {
    name, ground: look, lane: laneThrough(look.ground, clear(court.split(' ')[1])), isLaid: words.some(word => floors.test(word)), isIndoors: words[0] === 'parquet', court: courtOf(court, look.ground), flat: patch(look, under.split(' '), i + 3), light: lightOf(light, look.ground), air: airOf(air),
    small: ['small'], medium: (!isRegional && more) || ['medium'], large, other: (isRegional && more) || ['large'], landmark,
  };
}

const places = `
1-a Mill Water    | #C4F4E0 #80D0C0 | pools 5 #B4D4DC, ripples 2, clumps 4 | pond #A4CCDC | planks #B98F66 | dawn mist #CFE0F2 | puff | landmark, reeds
1-b Cider Yard    | #FFD8A0 #EAAC6C | straws 5 #F4E2A4, clumps 2, leaves 5 #B9853C #D8A048, fruits 4 #D89A44 #C9783C | flags #DDB878 | lids #9C6238 | gold #FFB648 | leaf #D89A3C | laden red-apple, row honey-pot
1-c Long Grass    | #B4DC94 #74B480 | dunes, clumps 8 | rows #AEB8B0 | straw #E8D49C | grey clouds #5A6E8C | gust | grass, fence, sign bird
1-d Lantern Hill  | #7C9CE0 #5470B8 | clumps 4, sprinkles 2 #F4E6D8 #E8C88C, sheets 0.5 #E4DCEC | bare #8496C8 | gingham #F4E6D8 #7C74B8 | night lamps #3A3F8C | spark #FFE08A | tree owl, cloth sandwich, lamp

2-a Sunny Moss    | #C4D884 #9CBA60 | clumps 3, meadows 1.6 #FFFDE8 #F0C8E0, pebbles 2 | flags #D8D0B4 | slabs #C8C0B4 | morning beams #FFF6A0 | dust #FFFFFF | landmark, steps, inn herb
2-b Mushroom Ring | #6088D0 #3C54A8 | straws 9 #8898C4, rings 1 #A8B4DC, bubbles 3 #C8B8F4 | bare #7C74B4 | gravel #BCBADC | night #2A2A6E | spark #C8C0FF | ring mushroom, arch spider-web
2-c Copper Floor  | #FFC078 #EC9850 | leaves 24 #C47A34 #E8B85C #9C6234, straws 4 #9C6A3C, things 1 chestnut | bare #CC8040 | disc #B08048 #F0D6A4 | gold beams #FFC46A | leaf #C9742C | doortree, patch chestnut, stumps
2-d Pardon Stones | #BCE8A4 #7CC48C | pebbles 8, cracks 2, blots 4 #7C8C94, things 0.5 top-hat | flags #F0F6E0 | slabs #DCE4D0 | morning fog #F2F6F4 | puff | big moai, doortree

3-a Reed Maze     | #84CCBC #48A098 | pools 4 #8CB8C0, clumps 6, prints 4 | pond #8CB8C4 | planks #C09A70 | grey mist #6C94A4 | drop | planks, sign umbrella-with-rain-drops, reeds
3-b Red Peat      | #CC946C #9C6448 | bricks, straws 5 #C8A078, pools 1 #8C7468 | pond #84909A | cobbles #D8B080 | sunset #E8924C | dust #4A3438 | pool womans-boot, steps
3-c Eel Street    | #5088C0 #2C5898 | cobbles, pools 2 #5C7CA4, glints 5 | pond #6484AC | slabs #B4AEA4 | night lamps #1E2E58 | drop | landmark, inn droplet, lamp
3-d Lily Lake     | #AEE8E6 #7CC8D4 | ripples 7, lilies 5 #F4B8D4 | bare #F2E6C0 | sand #F0DDB0 | noon rainbow #FFF2B8 | drop | pool lotus, boat bucket, post flamingo

4-a The Line      | #FFF6A8 #F0DC70 | straws 14 #F8ECB4, prints 4, things 1 ticket | bare #F6E8B8 | sand #F8ECC4 | noon #FFE27A | dust #FFFFFF | gate snail, bench, medium
4-b Night Fair    | #6478D0 #4050A0 | sprinkles 8 #F4C85A #8CC9E8 #D8A0E0 #F4F0FF | bare #8C7CB8 | wheel #E8C88C #7C6CB0 | night lamps #3A2A70 | scrap #F4C85A | big ferris-wheel, big carousel-horse
4-c Hay Orchard   | #F8E8C4 #DCC088 | furrows, straws 7 #F0DC9C, fruits 2 #C99A5C | rows #E0BC68 | straw #EBC25C | dawn mist #FFE4D0 | seed | patch sheaf-of-rice, barrel red-apple
4-d Ticket Yard   | #A8C8F0 #7498D0 | slabs, pools 3 #9CB4CC, stamps 2 #F8F4E4 | pond #98B4CC | circles #8C96AC #F0E0A0 | grey #5A6C90 | drop | stall admission-tickets, door locked

5-a Towel Row     | #F6E8BE #E2CB94 | prints 5, pebbles 1, ripples 2 | pond #A4E0E6 | stripes #F8F4E8 #7CC0DC | noon #FFFCE8 | dust #FFFFFF | towels, windbreak, one beach-with-umbrella
5-b Low Tide      | #C8E8F8 #8CC4E4 | pools 8 #CDE6F4, ripples 3, things 2 spiral-shell | bare #E6DECE | gravel #F4E4D0 | morning clouds #CFE8F8 | feather | patch spiral-shell, rock bucket, post dove
5-c Old Pier      | #6CAEB0 #48848E | boards, glints 3 #FFE4B0, ripples 2 | pond #5CA8B0 | raft #D0A874 | gold #FFB070 | feather | inn octopus, stall tropical-drink, planks
5-d Foghorn Rocks | #4C80AC #2C5488 | pools 4 #7C9CB4, pebbles 7, cracks 2 | pond #6C94B0 | slabs #B4BEC2 | night fog beam #26344C | puff | landmark, tower lobster, barrel oil-drum

6-a Front Doors   | #CCD8FA #98B0E4 | cobbles, things 1 package | flags #DCDEE4 | stripes #BC925E #A87C48 | morning clouds #E8ECF4 | scrap | house, one musical-keyboard, post package
6-b Back Gardens  | #F2D0C4 #D8AE9E | leaves 16 #FFF0F4 #F8C8D8, clumps 2, things 0.7 spoon | flags #E8DCC8 | tiles #B8B098 #D8D0B8 | noon #FFF8C8 | petal | line t-shirt, gate mouse, row potted-plant
6-c Cat Roofs     | #F8BC94 #D89070 | roofs, panels 1 #F8E0A0 | bare #A894BC | boards #F0D898 | sunset steam #FFA060 | puff | inn cat, inn trumpet, inn ladder
6-d Upstairs      | #C89C70 #A0764C | parquet, sheets 1 #F8F0DC | bare #BC8878 | rug #6C8CB4 #DCE4F0 | night lamps #5A3A50 | dust | inn drum, wall party-popper, one couch-and-lamp

7-a The Dunes     | #FFE0A0 #F2C070 | dunes, pebbles 1, things 0.8 bone | bare #FAE0A8 | clay #B4804E | noon #FFF0B0 | dust | landmark, one two-hump-camel, tower sun
7-b Salt Flat     | #F2F0E8 #D0D8DE | plates | pond #A8E0E6 | water #7CCFD8 | noon #E8FBFF | dust #FFFFFF | oasis, patch salt
7-c Dust Library  | #ECB080 #CC8458 | cracks 3, pebbles 5, sheets 1.2 #ECD8B4 | bare #D0A47C | boards #E8CCA0 | gold slant #E89050 | scrap | arch, inn books, bench hourglass-done
7-d Closed Oasis  | #4494C4 #206094 | dunes, leaves 5 #86A8BC, pebbles 1 | pond #5C98C0 | carpet #D8AC68 #5C5C9C | night moon #1C2C60 | spark | palace, gate locked, stall folding-hand-fan

8-a Kite Meadow   | #EEF09C #C4D068 | clumps 6, meadows 1.2 #FFFFFF #F0C890 | bare #D8C294 | sand #B4906C | morning clouds #DDF2FF | gust | fence llama, post kite, one top-hat
8-b Slate Gorge   | #80A8D4 #5078B0 | slabs, pebbles 6, pools 1 #8CACC8 | pond #7CA4C4 | clay #C0C8CC | grey #2E4058 | drop | landmark, wall left-speech-bubble, heap rock
8-c Above the Clouds | #F0DCE0 #CCBED8 | drifts 7, bubbles 1 | bare #FFFFFF | planks #B08A64 | dawn mist #FFD0C0 | puff | cloud, tower bucket, sign mountain
8-d Halfway Camp  | #5C9478 #38645C | pebbles 7, clumps 2, straws 4 #D8A868 | bare #8C7E6C | rings #D8A868 | night lamps #1E2244 | spark #FFB060 | camp, windbreak, flagpole

9-a White Slopes  | #E8F6FF #B4DCF8 | tracks 3, prints 2, drifts 3 | bare #B8D8EC | sand #94C0DC | noon #FFFFFF | flake | row skis, one snowman, patch paw-prints
9-b Thin Ice      | #9CD8E4 #6CB2CA | cracks 5 #FFFFFF, glints 1 #FFFFFF | bare #EAF6FA | cloud #E4EEF4 | gold #FFE0A8 | dust #FFFFFF | pool ice-skate, icicles, pool ring-buoy
9-c Warm Window   | #B0B8D8 #868EB8 | drifts 5, panels 2 | bare #CCD2EC | cobbles #D0B090 | night lamps #6A5C9C | flake | landmark, post postbox, inn yarn
9-d Habit Cave    | #4890A8 #286084 | cracks 2 #BCD8E2, drifts 2, prints 3 | bare #7C9EB4 | foot #8CB4C8 | night aurora #1A4A5C | spark #A8F0D8 | cave, patch paw-prints, drift top-hat

10-a Night House  | #AC8868 #846450 | parquet, bubbles 3 | pond #90B4D0 | stripes #D8E0EC #B4C4DC | night lamps #4A2A3C | dust | one bathtub, pipe, one bed
10-b Quilt Hills  | #84A4E8 #5C78C4 | quilt, feathers 3 | bare #8CA2D4 | pillow #E4E8F4 #BCC6E0 | night moon #1E2A6C | feather | tent teddy-bear, fence ewe, sign zzz
10-c Wrong Dream  | #A4DCD8 #76B4BC | chequers, bubbles 5 | bare #F0D0E8 | moon #F8E8A4 | morning moon #F0B0DC | bubble | boat crescent-moon, tower three-thirty, door unicorn
10-d Milk Round   | #DCD0EC #B0A8D4 | cobbles, rings 3 #F8F4F8 | pond #ECE8F2 | cobbles #ECD0A0 | dawn lamps #F0B0A8 | seed | landmark, row glass-of-milk, inn croissant

11-a Ash Garden   | #DCC0B0 #B09080 | pebbles 8, drifts 1, things 1 wilted-flower | bare #ABA39E | rings #DCD4C6 | grey #8C8088 | flake #D0C8C8 | patch wilted-flower, door angry-face
11-b Simmer Lake  | #E8F2A4 #BCD074 | pores 8, bubbles 3 #FFFBE0, cracks 2 #FBF4CC | pond #7CCCD2 | water #74C4CC | morning steam #FFFFFF | puff | pool hot-springs, inn pot-of-food
11-c Toast Terraces | #F4BC70 #D08C48 | pores 9, sprinkles 5 #F4D094 #8C5C34, panels 0.7 #FFE58A | bare #E2B478 | toast #A87040 #F4D094 | gold #FFB040 | dust | heap bread, patch hot-pepper
11-d Lid Rock     | #4C5C90 #303868 | cracks 6 #F0A850, pebbles 4 | bare #6C5468 | saucer #98A4B4 #5C6678 | night embers #5A2A28 | spark #FFA050 | landmark, big volcano, line shorts

12-a Neat Lawn    | #CCF0CC #A0DAB4 | stripes, leaves 3 #FFE0EC, meadows 0.6 #FFFFFF | bare #E2F8DE | tiles #FFFFFF #B4D8E4 | noon #FFFBD0 | petal | stall shortcake, row potted-plant, large
12-b Brag Balcony | #FFF0CC #ECD49C | slabs, cracks 3 #E8B84C | flags #F8EACE | mosaic #5C9CA4 #F4DCA0 | gold #FFCE7A | spark | palace, stage trophy, table spoon
12-c Mirror Lake  | #A4D0EE #78AAD6 | ripples 7, glints 3 #FFFFFF, lilies 1 | bare #DCF0FA | slabs #F0EEE4 | morning #D8F0FF | feather | pool mirror, steps, pool swan
12-d Cloud Nine   | #F2F2FA #D0D4EC | drifts 8, bubbles 2 | bare #DCD2F0 | cloud #F4C4D4 | noon rainbow #FFE8F4 | puff | landmark, cloud, one telescope

13-a Biscuit Road | #FFDCA0 #ECB674 | pores 10, sprinkles 4 #F8E4B8 #A87444 | bare #F8DEB0 | crumb #C08A50 #FFF0CC | gold #FFD890 | dust | patch waffle, sign fork-and-knife, medium
13-b Icing Slopes | #F8F4F6 #DADFEE | drifts 5, sprinkles 7 | bare #F4D6E2 | crumb #FFFBF6 #EBC080 | morning #E0F0FF | flake | landmark, drift soft-ice-cream, rock cherries
13-c Toffee Mine  | #8E6044 #684432 | pebbles 9, ripples 3 | pond #C08C50 | water #E0A858 | night lamps #3A1C1C | spark | big chocolate-bar, barrel honey-pot
13-d Jelly Bay    | #A4BCE8 #7C94CE | bubbles 9, ripples 4, things 0.6 spoon | pond #BCA8E8 | sand #FAE494 | noon #FFF4D0 | bubble | big custard, row lemon

14-a Front Desk   | #FBE2B4 #DCB680 | parquet, slips 3 #FFF8E0 | bare #D0A888 | carpet #7890B0 #D8DCE4 | morning slant #FFF0B8 | dust #FFFFFF | table bellhop-bell, table open-book
14-b Shelf Mile   | #587E8C #3E606E | chequers, slips 4 #E8C070 #B8C8E0 | bare #6C949E | compass #D0B070 #7C5C3C | night lamps #2A3C48 | dust | large, arch knot, one file-cabinet
14-c Ink Cellar   | #7C88C8 #505898 | slabs, blots 6 #2C2054, pools 3 #4A3C8C | pond #4C4490 | lids #B48A60 | night lamps #241C50 | spark | barrel fountain-pen, heap envelope
14-d Copy Room    | #E8F4FC #C0DCF0 | sheets 5, slips 3 #7C8CB8 | bare #B8C4DE | paper #6878A4 #98A8D0 | noon #E8FFFF | scrap #FFFFFF | landmark, arch page-facing-up, one linked-paperclips

15-a Ruled Page   | #FAF4E4 #E0DCD2 | rules, sprinkles 3 #E8B8C4 #B8C4D0, scrawls 4 #7C6CA0 | bare #DCE8F4 | paper #C4DAEA #E8F2F8 | morning #FFFFFF | scrap #FFFFFF | commas, patch eraser, scrawl 3
15-b Tea Corner   | #FAE6CC #E4C094 | rings 7 #9C6C3C, sprinkles 3 #F8E8C4 #A87848 | pond #CC9458 | saucer #EEF2F6 #7C9CC8 | gold #FFC878 | puff | cloth teapot, one rosette, ring teacup-without-handle
15-c Blot Lake    | #5C6CB8 #384490 | blots 9 #1E1844, ripples 3, sheets 1.5 #A8A0C0 | bare #8A84B0 | paper #F4ECD8 #C0B8CC | night #14103C | spark #BFC8FF | landmark, word N
15-d Gilded Margin | #FBF4D4 #E4D8A0 | scrawls 6 #5C7484, leaves 5 #ECC860 | bare #DCCE98 | mosaic #ECC860 #FFF6D0 | gold slant #FFE08A | spark | one straight-ruler, one page-with-curl, scrawl 6
`;

const all = [...firstDay, ...places.split('\n').filter(Boolean).map(read)];

// Something of the next place in the region has found its way here, too.
const neighbourOf = (here, i) => [...all.slice(i + 1), ...all].find(({ name }) => parseInt(name) === parseInt(here.name)).large;
export const roadside = all.map((here, i) => ({ ...here, neighbour: neighbourOf(here, i) }));
