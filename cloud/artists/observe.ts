import { crew } from './crew'
import type { Sights } from './observer'

/** Has something looked for in a picture. People wait for that, so no film in the making ever keeps it back. */
export const observe = crew<Sights>('artists/observer', 2)
