import { withFields } from '@/frontend/lib/values/document-values'

const colorFields = ['fill', 'stroke', 'color', 'strokeColor', 'backgroundColor'] as const

/** Settings to draw by. What is stored for a colour and is none would come out black. */
export function readableColors<Settings extends Readonly<Record<string, unknown>>>(
  settings: Settings,
): Settings {
  const broken = colorFields.filter((field) => !isReadable(settings[field]))
  return withFields(settings, Object.fromEntries(broken.map((field) => [field, undefined])))
}

const isReadable = (color: unknown) =>
  typeof color !== 'string' || typeof CSS === 'undefined' || CSS.supports('color', color)
