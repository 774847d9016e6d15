/*
 * Gathers the makers of all groups under the names of things.
 */
import type { Thing } from '../words/subjects'
import { belongings } from './belongings'
import { devices } from './devices'
import { household } from './household'
import { lights } from './lights'
import type { Make } from './materials'
import { papers } from './papers'
import { tableware } from './tableware'
import { treasures } from './treasures'
import { weapons } from './weapons'

/**
 * The Record type demands a maker for each Thing; on equal keys the later group wins.
 */
export const makeThing: Record<Thing, Make> = {
  ...lights,
  ...weapons,
  ...papers,
  ...tableware,
  ...treasures,
  ...devices,
  ...belongings,
  ...household,
}
