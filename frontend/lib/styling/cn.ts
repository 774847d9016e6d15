import { clsx, type ClassValue } from 'clsx'
import { extendTailwindMerge } from 'tailwind-merge'

/**
 * The design tokens by the group of their classes. An unknown name counts as a colour, so that
 * without this table a type size would push out the text colour beside it.
 */
const mergeClasses = extendTailwindMerge({
  extend: {
    theme: {
      text: ['ui-11', 'ui-12', 'ui-13', 'ui-15', 'ui-18', 'ui-24', 'ui-32'],
      radius: ['control', 'surface', 'sheet', 'full'],
      shadow: ['raised', 'floating'],
    },
  },
})

/** Joins class names; a later class replaces an earlier one of its group. */
export function cn(...classes: ClassValue[]) {
  return mergeClasses(clsx(classes))
}
