/*
 * Sets up the crew that does the drawing, sized by the processor.
 */
import { availableParallelism } from 'node:os'
import type { Drawings } from './artist'
import { crew } from './crew'

/**
 * Half the available parallelism, kept within 1 and 4: 6 gives 3, 16 gives 4.
 */
export const mostArtists = Math.max(1, Math.min(4, Math.floor(availableParallelism() / 2)))

/** Has something drawn or played. */
export const draw = crew<Drawings>('artists/artist', mostArtists)
