/** How a plan, a script or a film names what it left aside of a wish. The Studio knows it by its first words. */
export const notFollowed = (words: string): string => `Not followed: ${words.replace(/[.!?]+$/, '')}`
