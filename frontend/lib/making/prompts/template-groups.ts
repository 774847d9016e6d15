import { text } from '@/frontend/lib/language/text'
import type { AnyTemplate } from './template-prompts'

export interface TemplateGroup {
  /** Marked with `text` where it is the Studio's own word. */
  title: string
  templates: AnyTemplate[]
}

const mine = text('My templates')
const studios = text('Studio templates')
const other = text('Other')

const isSaved = ({ id }: AnyTemplate) => !id.startsWith('preset-')

/** The person's own, then the Studio's. */
export const groupByOwner = (templates: readonly AnyTemplate[]) =>
  grouped(templates, (template) => (isSaved(template) ? mine : studios), [mine, studios])

/** The person's own, then the Studio's by what they are for. */
export function groupByCategory(templates: readonly AnyTemplate[], language: string): TemplateGroup[] {
  const titleOf = (template: AnyTemplate) => (isSaved(template) ? mine : template.category || other)
  const categories = [...new Set(templates.map(titleOf))].filter((title) => title !== mine && title !== other)
  return grouped(templates, titleOf, [
    mine,
    ...categories.toSorted((one, next) => one.localeCompare(next, language)),
    other,
  ])
}

function grouped(
  templates: readonly AnyTemplate[],
  titleOf: (template: AnyTemplate) => string,
  titles: readonly string[],
): TemplateGroup[] {
  return titles
    .map((title) => ({ title, templates: templates.filter((template) => titleOf(template) === title) }))
    .filter(({ templates }) => templates.length > 0)
}
