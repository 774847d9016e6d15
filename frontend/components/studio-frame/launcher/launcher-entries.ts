/*
 * Maps what the launcher can offer to rows of one shape: commands, things to create, recent work,
 * pages, records and the parts of the open project. Each function takes its source as an argument
 * and keeps no state. Sections stay in English whatever the language, since icons are chosen by
 * them, while labels and sublabels are meant for the person. Only records and project parts carry
 * a kind, by which chooseEntries answers words such as "scenes".
 */
import { Bot, CircleHelp, LifeBuoy, User } from 'lucide-react'
import type { NavGroup } from '@/frontend/components/studio-frame/studio-layout/nav-groups'
import { entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import type { StudioMessages } from '@/frontend/lib/language/studio-messages'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { RecentWorkEntry, RecentWorkKind } from '@/frontend/lib/navigation/recent-work'
import { dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import type { WorkspaceAction } from '@/frontend/lib/ravo/workspace-selection/workspace-actions'
import type { EntityMediaRecord, Project, Universe } from '@/frontend/lib/records/entity-records'
import type { LauncherEntry } from './launcher-entry'
import { kindIcons, sectionIcon } from './launcher-icons'
import { bookKindOf, launcherSectionLabels, type ProjectChildEntry } from './launcher-index'

/**
 * English texts that recentEntries passes to the translator. The Record type demands a label for
 * each kind of recent work.
 */
const recentKindLabels: Record<RecentWorkKind, string> = {
  universe: 'Universe',
  movie: 'Movie',
  book: 'Book',
  scene: 'Scene',
  character: 'Character',
  place: 'Place',
  item: 'Item',
}

/** Those of one section stand together, below its only title. */
export function commandEntries(commands: readonly WorkspaceAction[], path: string): LauncherEntry[] {
  const sections = commands.map(({ category }) => category)
  // A category's place is that of its first command. Run, Edit, Run gives 0, 1, 0, hence Run, Run,
  // Edit: toSorted is stable, so commands keep their order within a section, and it leaves the
  // given array as it was.
  const place = ({ category }: WorkspaceAction) => sections.indexOf(category)
  const sorted = commands.toSorted((one, other) => place(one) - place(other))
  // A row must have an address, so a command gets the current one; its action runs instead.
  return sorted.map(({ id, label, description, category, run }) => ({
    id: `workspace-${id}`,
    label,
    sublabel: description,
    href: path,
    icon: sectionIcon(category),
    section: category,
    action: run,
  }))
}

/** Inside a universe everything can be created at once; elsewhere a movie or book first needs its universe. */
export function createEntries(path: string, copy: StudioCopy): LauncherEntry[] {
  // Takes the segment after "universes", slug included: "tide-u1" stays whole. The lookahead turns
  // away "new" only as a full segment, so a universe whose slug begins with "new" still counts.
  const universe = /^\/studio\/universes\/(?!new(?:\/|$))([^/]+)/.exec(path)?.[1]
  // Use it only where a universe was found; otherwise the address would contain the word
  // "undefined".
  const within = (name: string) => `/studio/universes/${universe}/${name}/new`
  const choose = copy('Choose a universe first')
  const rows: [id: string, label: string, href: string, sublabel?: string][] = universe
    ? [
        ['movie', copy('Movie'), within('movies')],
        ['book', copy('Book'), within('books')],
        ['character', copy('Character'), within('characters')],
        ['place', copy('Place'), within('places')],
        ['item', copy('Item'), within('items')],
      ]
    : [
        ['movie', copy('Movie'), '/studio/movies', choose],
        ['book', copy('Book'), '/studio/books', choose],
      ]
  // A universe needs nothing around it, so it comes first in both cases and has no hint.
  rows.unshift(['universe', copy('Universe'), '/studio/universes/new'])
  return rows.map(([id, label, href, sublabel]) => ({
    id: `create-${id}`,
    label,
    sublabel,
    href,
    icon: sectionIcon('Create'),
    section: 'Create',
  }))
}

export function recentEntries(recent: readonly RecentWorkEntry[], copy: StudioCopy): LauncherEntry[] {
  // The prefix keeps the id apart from that of the same record in the other lists, which may stand
  // in the launcher at the same time.
  return recent.map(({ kind, id, label, href }) => ({
    id: `recent-${kind}-${id}`,
    label,
    sublabel: copy(recentKindLabels[kind]),
    href,
    icon: sectionIcon('Recent'),
    section: 'Recent',
  }))
}

export function goToEntries(
  navGroups: readonly NavGroup[],
  wikiHref: string,
  copy: StudioCopy,
): LauncherEntry[] {
  // The studio's start page gets no row. The names of the links are used as they come, without the
  // translator.
  const pages = navGroups.flatMap(({ links }) => links).filter(({ href }) => href !== '/studio')
  return [
    ...pages.map(({ name, href, icon }) => ({
      id: `nav-${href}`,
      label: name,
      href,
      icon,
      section: 'Go to',
    })),
    { id: 'nav-wiki', label: copy('Wiki'), href: wikiHref, icon: CircleHelp, section: 'Go to' },
  ]
}

/** Called as the account menu calls them. */
export const accountEntries = ({ settings, support }: StudioMessages['account']): LauncherEntry[] => [
  { id: 'nav-settings', label: settings, href: '/studio/profile', icon: User, section: 'Go to' },
  { id: 'nav-support', label: support, href: '/studio/support', icon: LifeBuoy, section: 'Go to' },
]

/**
 * The action runs in place of the address. It also exempts the row from the search for repeats,
 * which passes over rows with an action.
 */
export function ravoEntry(copy: StudioCopy): LauncherEntry {
  return {
    id: 'nav-ravo',
    label: copy('Ask Ravo'),
    href: '/studio/agent',
    icon: Bot,
    section: 'Go to',
    action: () => dispatchAskRavo(),
  }
}

export function universeEntries(universes: readonly Universe[], copy: StudioCopy): LauncherEntry[] {
  const sublabel = copy('Universe')
  // There is no universeName here: the label already is the name by which people search.
  return universes.map((universe) => ({
    id: `universe-${universe.id}`,
    label: universe.name,
    sublabel,
    href: `/studio/universes/${universe.id}`,
    icon: kindIcons.universe,
    imageUrl: entityThumbnail(universe),
    section: launcherSectionLabels.universe,
    kind: 'universe',
  }))
}

/**
 * The kinds by which lists arrive. Books are split further by their format in entityEntries.
 */
type ListedKind = 'character' | 'place' | 'item' | 'movie' | 'book'

export function entityEntries(
  listedKind: ListedKind,
  entities: readonly (EntityMediaRecord & { name: string; universe_id: string } & Pick<Project, 'format'>)[],
  universeNames: ReadonlyMap<string, string>,
): LauncherEntry[] {
  return entities.map((entity) => {
    // Icon, section and id follow the finer kind, but the address below uses the listed kind,
    // because books of each format live under the same path.
    const kind = listedKind === 'book' ? bookKindOf(entity.format) : listedKind
    // A universe that isn't in the map leaves the row without a sublabel. It is still listed, but
    // can't be found by its universe's name.
    const universeName = universeNames.get(entity.universe_id)
    return {
      id: `${kind}-${entity.id}`,
      label: entity.name,
      sublabel: universeName,
      href: `/studio/universes/${entity.universe_id}/${entityKindPlural[listedKind]}/${entity.id}`,
      icon: kindIcons[kind],
      imageUrl: entityThumbnail(entity),
      section: launcherSectionLabels[kind],
      kind,
      universeName,
    }
  })
}

export function projectEntries(
  children: readonly ProjectChildEntry[],
  projectName: string | undefined,
  scenes: readonly EntityMediaRecord[],
): LauncherEntry[] {
  // The keys must have the form of the ids in children, "scene-" and the record's id. A child that
  // isn't in this map gets no picture and shows its icon.
  const thumbnails = new Map(scenes.map((scene) => [`scene-${scene.id}`, entityThumbnail(scene)]))
  // The fields after the spread win over those of the same name in the child. The project's name
  // goes in as universeName, so a search for the project also finds its parts.
  return children.map((child) => ({
    ...child,
    icon: kindIcons[child.kind],
    imageUrl: thumbnails.get(child.id),
    section: launcherSectionLabels[child.kind],
    universeName: projectName,
  }))
}

export function entityThumbnail({
  profile_image,
  gallery_images,
  reference_image,
}: Omit<EntityMediaRecord, 'id'>): string | undefined {
  // The first address that isn't blank wins: profile picture, then gallery in its order, then
  // reference. With a profile of " " and no gallery, the reference is taken. A gallery of null
  // counts as empty.
  const picture = [profile_image, ...(gallery_images ?? []), reference_image].find((address) =>
    address?.trim(),
  )
  // An empty result becomes undefined, so that a row has either a usable address or none.
  return normalizeMediaUrl(picture) || undefined
}
