import type { StudioHome } from '@/frontend/lib/worlds/universes/studio-home'

interface Choice {
  key: string
  /** In English. */
  label: string
}

/** What "Create" offers: a form, a form in one of the genres, or a form in one of the universes. */
export type CreateChoice = Choice &
  (
    | { kind: 'link'; href: string }
    | { kind: 'genre' }
    | { kind: 'universe'; options: { id: string; name: string; href: string }[] }
  )

const CREATE_ACTION_SEGMENTS: Record<string, string | undefined> = {
  'new-movie': 'movies',
  'new-book': 'books',
  'new-character': 'characters',
  'new-place': 'places',
  'new-item': 'items',
}

export function createChoices(
  actions: StudioHome['createEntityActions'] = [],
  universes: StudioHome['universes'] = [],
): CreateChoice[] {
  return actions.map(({ id, label, href }): CreateChoice => {
    const choice = { key: id, label: withoutNew(label) }
    if (id === 'new-universe') return { ...choice, kind: 'genre' }
    const segment = CREATE_ACTION_SEGMENTS[id]
    if (!segment || universes.length === 0) return { ...choice, kind: 'link', href }
    const options = universes.map((universe) => ({
      id: universe.id,
      name: universe.name,
      href: `/studio/universes/${universe.id}/${segment}/new`,
    }))
    return { ...choice, kind: 'universe', options }
  })
}

/** "New movie" is "Movie" in a menu called "Create". */
function withoutNew(label: string): string {
  const name = label.replace(/^new\s+/i, '')
  return name.charAt(0).toUpperCase() + name.slice(1)
}
