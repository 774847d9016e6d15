/** The page and its placeholder share these, so that nothing moves when the page arrives. */

export const homeColumn = 'mx-auto flex w-full max-w-[96rem] flex-col gap-8'

export const homeHeroGrid = 'grid items-center gap-6 md:grid-cols-[3fr_2fr] lg:gap-10'
