const numbers = ['zero', 'one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten']

/** The words of a text as they sound, without anything that is only written. */
export function spokenWords(text: string): string[] {
  const plain = text
    .normalize('NFKD')
    .replace(/\p{M}/gu, '')
    .replaceAll('’', "'")
    .toLowerCase()
    .replace(/\b\d+\b/g, (digits) => numbers[Number(digits)] ?? ' ')
  return plain.match(/[a-z]+(?:'[a-z]+)*/g) ?? []
}
