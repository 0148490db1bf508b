// The ten towers as they stand in a battle, in their six looks.
import { figure } from './draw/figures.mjs';
import { eachLook, towerGround } from './draw/towers.mjs';

export const group = 'figures';
export const pictures = [...eachLook((name, parts) => figure(`towers/${name}`, 104, parts)), figure('towers/ground', 104, towerGround())];
