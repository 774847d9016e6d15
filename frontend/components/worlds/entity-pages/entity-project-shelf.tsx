/*
 * Shows the movies or the books that use an entity, as a titled grid of cards. A table supplies
 * what differs between the two shelves, and ReadList is given the state of the read together with
 * the waiting, failed and empty views. Links to projects carry the address of the open tab, so
 * that the way back leads here. The universe, the entity and the projects all come from the
 * caller; nothing is fetched in this component.
 */
import { BookOpen, Clapperboard } from 'lucide-react'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { entityListLayouts } from '@/frontend/components/ui/entity-list-layouts'
import { ReadList } from '@/frontend/components/ui/read-list'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { BookCard } from '@/frontend/components/worlds/entity-chrome/book-card'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { PosterCardLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { universeTabHref, withBackTo } from '@/frontend/lib/navigation/back-links'
import { projectPath, type Shelf } from '@/frontend/lib/records/shelves'
import type { EntityProjectUsage } from '@/frontend/lib/worlds/entities/entity-shelves'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { useOpenTabUrl } from './use-entity-tab'

/**
 * Texts are English and are translated when rendered; {0} takes the entity's name. The ratio
 * shapes the loading cards, so it should agree with the real ones: a movie card sets 16 / 9 for
 * itself further down. The tab is the one in the universe that the browse link opens.
 */
const shelves = {
  movie: {
    title: text('Movies'),
    icon: Clapperboard,
    ratio: 16 / 9,
    columns: entityListLayouts.railWide.grid,
    empty: text("{0} hasn't been used in any movie scenes yet."),
    failed: text('The movies couldn’t be loaded.'),
    browse: text('Browse movies'),
    tab: 'movies',
  },
  book: {
    title: text('Books'),
    icon: BookOpen,
    ratio: 2 / 3,
    columns: entityListLayouts.railTall.grid,
    empty: text("{0} hasn't been used in any book chapters yet."),
    failed: text('The books couldn’t be loaded.'),
    browse: text('Browse books'),
    tab: 'books',
  },
}

/**
 * Fills {0} where the name is missing or empty, as in "This place hasn't been used in any movie
 * scenes yet."
 */
const nameless = { character: text('This character'), place: text('This place'), item: text('This item') }

/**
 * The three fields taken from Reading are gathered by the rest parameter and passed to ReadList as
 * one query. A prop added here and not destructured would end up in there too.
 */
interface EntityProjectShelfProps extends Pick<Reading, 'isLoading' | 'error' | 'refetch'> {
  universeId: string
  entityLabel: ConnectedKind
  entityName?: string
  /**
   * An empty list brings up the empty view. Project ids serve as keys, so they have to be unique
   * within the list.
   */
  projects: readonly EntityProjectUsage[]
  /** How the first one comes here. */
  emptyHint: string
  /**
   * Movies, if left out.
   */
  shelf?: Shelf
}

/** The movies or the books that an entity appears in. */
export function EntityProjectShelf({
  universeId,
  entityLabel,
  entityName,
  projects,
  emptyHint,
  shelf = 'movie',
  ...query
}: EntityProjectShelfProps) {
  const copy = useStudioCopy()
  // Read once here and added to the link of each card.
  const backTo = useOpenTabUrl()
  // The icon is renamed with a capital because JSX takes a lower-case name for an HTML tag.
  const { title, icon: Icon, ratio, columns, empty, failed, browse, tab } = shelves[shelf]
  // The hint is shown as it comes, unlike the other texts here, so the caller has to translate it
  // beforehand.
  return (
    <section aria-busy={query.isLoading}>
      <TabHead>
        <h2 className="text-ui-18">{copy(title)}</h2>
      </TabHead>
      <ReadList
        query={query}
        isEmpty={projects.length === 0}
        waiting={
          <div className={columns}>
            {[1, 2, 3].map((place) => (
              <PosterCardLoadingState key={place} ratio={ratio} />
            ))}
          </div>
        }
        failed={copy(failed)}
        empty={
          <StudioEmptyState
            icon={<Icon aria-hidden />}
            label={copy(empty, entityName || copy(nameless[entityLabel]))}
            hint={emptyHint}
            cta={
              <StudioEmptyStateCta
                tone={shelf}
                spaced={false}
                showIcon={false}
                href={universeTabHref(universeId, tab)}
              >
                {copy(browse)}
              </StudioEmptyStateCta>
            }
          />
        }
      >
        <div className={columns}>
          {projects.map((project) => (
            <ProjectCard
              key={project.project_id}
              project={project}
              shelf={shelf}
              href={withBackTo(projectPath(universeId, project.project_id, shelf), backTo)}
            />
          ))}
        </div>
      </ReadList>
    </section>
  )
}

/**
 * The link arrives complete, with the way back in it, so the card needn't know the universe.
 */
interface ProjectCardProps {
  project: EntityProjectUsage
  shelf: Shelf
  href: string
}

function ProjectCard({ project, shelf, href }: ProjectCardProps) {
  const copy = useStudioCopy()
  // Renamed to what the cards call them; books and movies read the same three fields.
  const { project_name: title, profile_image: picture, profile_video: videoUrl } = project
  if (shelf === 'book') {
    // A missing count reads as none, which gives "0 chapters".
    const chapters = project.chapter_count ?? 0
    // Two whole phrases rather than an added "s", so that a translation can word them separately.
    // 1 gives "1 chapter"; 0 and 4 both take the plural.
    const descriptor = copy(chapters === 1 ? '{0} chapter' : '{0} chapters', chapters)
    return (
      <BookCard href={href} title={title} descriptor={descriptor} coverUrl={picture} videoUrl={videoUrl} />
    )
  }
  // Reached for movies alone, as books have returned above. The count follows the same rule: 1
  // gives "1 scene", a missing one "0 scenes".
  const scenes = project.scene_count ?? 0
  return (
    <PosterCard
      href={href}
      title={title}
      descriptor={copy(scenes === 1 ? '{0} scene' : '{0} scenes', scenes)}
      imageUrl={picture}
      videoUrl={videoUrl}
      ratio={16 / 9}
      emptyLabel={copy('No movie cover yet')}
      emptyType="movie"
      overlay={<CardTypeMark type="movie" />}
    />
  )
}
