import { serveCrew } from '../crew-member'
import { findFaces } from './find-faces'

/** What can be found in pictures. */
const sights = { findFaces }

export type Sights = typeof sights

serveCrew(sights)
