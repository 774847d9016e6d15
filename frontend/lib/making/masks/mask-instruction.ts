const instruction =
  'Use the last reference image as a black-and-white mask: prioritize edits in white areas and preserve black areas.'

/** Tells a picture model what the mask beside its references is for. */
export function appendMaskInstruction(prompt: string): string {
  return [prompt.trim(), instruction].filter(Boolean).join('\n\n')
}

/** The prompt as it was before, or nothing when it tells of no mask. */
export function withoutMaskInstruction(prompt: string): string | undefined {
  return prompt.includes(instruction) ? prompt.replace(instruction, '').trim() : undefined
}
