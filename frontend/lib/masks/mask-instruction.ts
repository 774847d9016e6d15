const instruction =
  'Use the last reference image as a black-and-white mask: prioritize edits in white areas and preserve black areas.'

/** Tells a picture model what the mask beside its references is for. */
export function appendMaskInstruction(prompt: string): string {
  return [prompt.trim(), instruction].filter(Boolean).join('\n\n')
}
