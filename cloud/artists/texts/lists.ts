/*
 * Turns names, titles or taglines into a Markdown list whose form is read from the wording of the
 * task and its rules. Taglines are drawn from customs and need no names; all else comes from
 * newNames and is then grouped, annotated or just numbered.
 */
import { customs, powers, purposes, roles } from './hooks'
import { newNames, type NameOrder } from './names'

const hooks = { character: roles, place: purposes, item: powers }

interface ListOrder extends Omit<NameOrder, 'count'> {
  count: number
  task: string
  rules: readonly string[]
}

/** Names or titles to choose from, in the form that is asked for. */
export function listedNames({ task, rules, ...order }: ListOrder): string {
  const asked = rules.join('\n')
  const { kind, count, random } = order
  const shuffled = (lines: readonly string[]) => [...lines].sort(() => random() - 0.5)
  if (/\btaglines?\b/i.test(task)) return numbered(shuffled(customs).slice(0, count))
  const names = newNames(order)
  const groups = /each with a heading: ([^.]+)\./.exec(asked)?.[1]?.split(/, | and /)
  if (groups) {
    // Rounded up so that no name is lost: seven names under three headings make 3, 3 and 1. Four
    // make 2, 2 and none.
    const size = Math.ceil(names.length / groups.length)
    return groups
      .map((group, index) => {
        const own = names.slice(index * size, (index + 1) * size)
        return `### ${group.charAt(0).toUpperCase()}${group.slice(1)}\n${own.map((name) => `- ${name}`).join('\n')}`
      })
      .join('\n\n')
  }
  // "After each name, say in one line what it tells."
  if (kind === 'title' || !/after each name|with (?:their|its) /i.test(asked)) return numbered(names)
  // Titles have returned above, and hooks has no entry for them. Lines repeat once there are more
  // names than lines.
  const lines = shuffled(hooks[kind])
  const mood = /\bmood tag\b/i.test(asked)
  return numbered(
    names.map((name, index) =>
      mood ? `${name} [${tags[index % tags.length]}]` : `**${name}:** ${lines[index % lines.length]}`,
    ),
  )
}

const tags = [
  'sheltering',
  'uneasy',
  'proud',
  'forgotten',
  'festive',
  'watchful',
  'windswept',
  'drowsy',
  'stern',
  'hopeful',
  'secretive',
  'plain',
]

const numbered = (lines: readonly string[]) => lines.map((line, index) => `${index + 1}. ${line}`).join('\n')
