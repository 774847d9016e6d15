/** For a wide cover beside its words. It takes up to half of the row, and leaves the first names below it in sight. */
export const wideHeroGrid =
  'grid items-center gap-6 md:grid-cols-[min(48%,40rem,66dvh*16/9)_minmax(0,1fr)] lg:gap-10'
