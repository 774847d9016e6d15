import { crew } from './crew'
import type { Printing } from './printer'

/** Has pages painted. One at a time, since each takes much memory. */
export const print = crew<Printing>('artists/printer', 1)
