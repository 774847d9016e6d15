export function readCommaList(list: string): string[] {
  return list
    .split(',')
    .map((value) => value.trim())
    .filter(Boolean)
}

/** Takes the value out of a list such as "Film grain, bokeh", or adds it. Its case doesn't matter. */
export function toggleCommaListValue(list: string, value: string): string {
  const values = readCommaList(list)
  const others = values.filter((other) => other.toLowerCase() !== value.toLowerCase())
  return (others.length < values.length ? others : [...others, value]).join(', ')
}
