/** For a wide cover beside its words. It takes up to half of the row, and leaves the first names below it in sight. */
export const wideHeroGrid =
  'grid items-center gap-6 md:grid-cols-[min(48%,40rem,66dvh*16/9)_minmax(0,1fr)] lg:gap-10'

/** For a book's cover beside all that the page tells of it. In a narrow window the cover stands above. */
export const bookHeroGrid =
  'grid items-start gap-x-6 gap-y-6 md:grid-cols-[min(30%,17rem,58dvh*2/3)_minmax(0,1fr)] lg:gap-x-10'
