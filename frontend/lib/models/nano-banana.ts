/**
 * Names the Nano Banana 3 identifiers for making and editing pictures.
 */
export const NANO_BANANA_MODEL = 'google/nano-banana-3'
export const NANO_BANANA_EDIT_MODEL = 'google/nano-banana-3/edit'
