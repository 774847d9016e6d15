import { wishOf } from '@/frontend/lib/making/generations/wish'

const longest = 48

/** The name of a generated file: the first words of what was asked for, or the name of the file it was made from. */
export function resultName(url: string, words = ''): string {
  const ending = url.slice(url.lastIndexOf('.'))
  const [line = ''] = wishOf(words)
    .trim()
    .split(/[\n.!?]/, 1)
  const name = line.replace(/\s+/g, ' ').trim()
  const fitting = name.length > longest ? name.slice(0, longest).replace(/\s\S*$|[\uD800-\uDBFF]$/, '') : name
  return (fitting || 'Generated') + ending
}
