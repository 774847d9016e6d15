import type { Generator } from './generator'
import { imageGeneration } from './image-generation'

/** Every medium that can be generated. */
export const generators: readonly Generator[] = [imageGeneration]
