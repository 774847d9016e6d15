import type { Project, Universe } from '@/frontend/lib/records/entity-records'
import { projectFormatLabel } from '@/frontend/lib/worlds/projects/project-options'
import type { ListedEntity } from './listed-entity'

/** Spaces count as they are typed. */
export function entityMatches({ name, description }: Universe | ListedEntity, query: string): boolean {
  const wanted = query.toLowerCase()
  return [name, description].some((text) => text?.toLowerCase().includes(wanted)) || !wanted
}

/** A project is also found by its format, as "manga". */
export function projectMatches(project: Project, query: string): boolean {
  const { name, description, format, custom_format: ownFormat } = project
  const text = [name, description, projectFormatLabel(format, ownFormat)].join(' ')
  return text.toLowerCase().includes(query.trim().toLowerCase())
}
