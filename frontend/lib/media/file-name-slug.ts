/** A name as part of a file's: "Castle Keep!" becomes "castle-keep". Empty where no letter or digit is left. */
export const fileNameSlug = (name: string): string =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
