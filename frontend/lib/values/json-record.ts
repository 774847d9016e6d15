export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}

/** The JSON record that a text holds, or an empty one. */
export function parseRecord(text: string): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(text)
    return isRecord(value) ? value : {}
  } catch {
    return {}
  }
}

/** The entries of a stored list that can be read. Each is told its place in the list. */
export function readEach<Entry>(
  stored: unknown,
  read: (entry: unknown, index: number) => Entry | undefined,
): Entry[] {
  return Array.isArray(stored) ? stored.flatMap((entry: unknown, index) => read(entry, index) ?? []) : []
}
