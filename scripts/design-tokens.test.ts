/*
 * Reads the theme's own CSS and checks that cn sorts each token into the right group: a later
 * class replaces one of its group and leaves the others.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { cn } from '@/frontend/lib/styling/cn'

const theme = readFileSync(new URL('../frontend/components/ui/theme.css', import.meta.url), 'utf8')

/** The names that the theme defines under a prefix, such as "ui-13" for `--text-ui-13`. */
function tokens(prefix: string) {
  const names = [...theme.matchAll(new RegExp(`--${prefix}-([\\w-]+):`, 'g'))].map(([, name = '']) => name)
  // A name such as "ui-13--line-height" belongs to another token and makes no class itself.
  return [...new Set(names)].filter((name) => !name.includes('--'))
}

test('every token of the theme keeps to its own group of classes', () => {
  const colours = tokens('color')
  expect(colours).toContain('ink')
  for (const size of tokens('text')) expect(cn('text-ink', `text-${size}`)).toBe(`text-ink text-${size}`)
  for (const colour of colours) {
    // The colour must replace `text-white` yet leave the size, though all three begin with
    // "text-".
    expect(cn('text-ui-13 text-white', `text-${colour}`)).toBe(`text-ui-13 text-${colour}`)
  }
  for (const radius of tokens('radius')) {
    expect(cn('rounded-md', `rounded-${radius}`)).toBe(`rounded-${radius}`)
  }
  for (const shadow of tokens('shadow')) expect(cn('shadow-md', `shadow-${shadow}`)).toBe(`shadow-${shadow}`)
})
