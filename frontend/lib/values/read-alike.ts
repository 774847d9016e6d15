/** How many stored values one reader remembers. */
const mostKnown = 50

/**
 * Some readers give new ids to what lacks them. Such a one reads the same from the same each time, so that whoever
 * compares two readings finds only what was changed.
 */
export function readAlike<Details extends unknown[], Value>(
  read: (stored: unknown, ...details: Details) => Value,
): (stored: unknown, ...details: Details) => Value {
  const known = new Map<string, Value>()
  return (stored, ...details) => {
    const key = JSON.stringify([stored, ...details])
    const value = known.get(key) ?? read(stored, ...details)
    known.delete(key)
    known.set(key, value)
    const [oldest] = known.keys()
    if (known.size > mostKnown && oldest !== undefined) known.delete(oldest)
    return value
  }
}
