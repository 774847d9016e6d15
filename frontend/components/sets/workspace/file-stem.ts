/** How the files of a place begin. Of a name in another script, nothing would be left but dashes. */
export const fileStem = (name = ''): string =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-$/, '') || 'place'
