/** Whether two texts say the same: line endings and outer whitespace come from where a text was saved. */
export function sameText(one: string | null | undefined, other: string | null | undefined): boolean {
  return plain(one) === plain(other)
}

const plain = (text: string | null | undefined) => (text ?? '').replaceAll('\r\n', '\n').trim()
