/** Japanese keyboards write digits as wide as letters. */
export const withNarrowDigits = (typed: string): string => typed.normalize('NFKC')

const thousands = /(?<=\d)[.,\s](?=\d{3}(?!\d))/g

/** The whole number that a text begins with, also as `10,000`; `otherwise` while there is none. */
export function typedWhole(typed: string, otherwise: number): number {
  const number = Number.parseInt(withNarrowDigits(typed).replace(thousands, ''), 10)
  return Number.isNaN(number) ? otherwise : number
}

/** A seed that is left to the model shows an empty box. */
export const seedText = (seed: number, lowest: number): string => (seed >= lowest ? String(seed) : '')

/** Nothing readable is no number. Most languages write a comma. */
export const typedNumber = (typed: string): number =>
  Number.parseFloat(withNarrowDigits(typed).replace(',', '.'))
