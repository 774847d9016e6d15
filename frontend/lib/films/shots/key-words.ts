/** A key of the service, such as "partial_result", in words. */
export const wordsOfKey = (key: string) => key.replaceAll('_', ' ')

/** The same with a capital first letter. */
export const humanizedKey = (key: string) => capitalized(wordsOfKey(key))

export const capitalized = (words: string) => words.charAt(0).toUpperCase() + words.slice(1)
