const openings = [
  'The character is [',
  'The place shows [',
  'The item is [',
  'The scene depicts [',
  'The world shows [',
  'The story shows [',
  'The scene shows [',
].map((opening) => opening.toLowerCase())

/** Older prompts held a sentence with a gap where nobody had written a scene. */
export function isLegacyStructuredScenePlaceholder(scene: string): boolean {
  const words = scene.trim().toLowerCase()
  return openings.some((opening) => words.startsWith(opening))
}
