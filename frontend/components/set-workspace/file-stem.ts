/** How the files of a place begin. */
export const fileStem = (name = ''): string => name.toLowerCase().replace(/[^a-z0-9]+/g, '-') || 'place'
