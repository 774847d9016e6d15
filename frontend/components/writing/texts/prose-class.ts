/** Text of a book, as it is written and read. */
export const proseClass =
  "[font-family:Georgia,'Times_New_Roman',serif] text-[19px]/[1.78] [font-variant-ligatures:common-ligatures] " +
  '[hanging-punctuation:first] text-pretty'

export const proseTitleClass =
  "[font-family:Georgia,'Times_New_Roman',serif] text-[30px]/[1.25] font-semibold text-balance"
