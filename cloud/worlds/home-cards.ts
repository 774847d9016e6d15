import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { projectPath } from '@/frontend/lib/records/shelves'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import { chapterWriteHref, isProseBook } from '@/frontend/lib/worlds/projects/books'
import type { HomeFeedCard } from '@/frontend/lib/worlds/universes/studio-home'
import type { StoredRecord } from '../records/store'

/** A record with what it lies in: its universe, and for a scene, chapter or Cut its movie or book. */
export interface PlacedRecord {
  record: StoredRecord
  universe?: StoredRecord
  project?: StoredRecord
}

const longestDescription = 1000

export function homeCard({ record, universe, project }: PlacedRecord): HomeFeedCard {
  const { fields, kind, id, createdAt, updatedAt } = record
  return {
    type: kind === 'cut' ? 'project' : (kind as HomeFeedCard['type']),
    id,
    title: text(fields.name) ?? text(fields.title) ?? 'Untitled',
    href: pageOf({ record, universe, project }),
    subtitle: kind === 'universe' ? genreLabel(text(fields.genre)) : undefined,
    // A card shows a line or two of what may be a long text.
    description: text(fields.description)?.slice(0, longestDescription),
    ...pictureOf({ record, universe, project }),
    format: text(fields.format),
    projectName: text(project?.fields.name),
    universeName: text(universe?.fields.name),
    createdAt,
    updatedAt,
  }
}

function pageOf({ record, universe, project }: PlacedRecord): string {
  const universeId = universe?.id ?? record.id
  const projectPage =
    project && projectPath(universeId, project.id, project.kind === 'book' ? 'book' : 'movie')
  switch (record.kind) {
    case 'universe':
      return `/studio/universes/${universeId}`
    case 'chapter':
      // Prose is written on; a comic's chapters are its pages.
      if (project && isProseBook(text(project.fields.format))) {
        return chapterWriteHref(universeId, project.id, record.id)
      }
      return `${projectPage}/chapters/${record.id}`
    case 'scene':
    case 'cut':
      return `${projectPage}/${record.kind}s/${record.id}`
    default:
      return `/studio/universes/${universeId}/${record.kind}s/${record.id}`
  }
}

/** A scene or chapter without a picture of its own shows what it lies in. */
function pictureOf({ record, universe, project }: PlacedRecord) {
  const around = project && universe ? [project, universe] : []
  return [record, ...around].map(picture).find(Boolean)
}

/** What a record is shown by: its cover, else the first of its gallery. */
function picture({ fields }: StoredRecord) {
  const cover = text(fields.profile_image)
  const imageUrl = cover ?? first(fields.gallery_images)
  const videoUrl = text(fields.profile_video) ?? first(fields.gallery_videos)
  if (!imageUrl && !videoUrl) return undefined
  return { imageUrl, videoUrl, focalPoint: cover ? (fields.focal_point as FocalPoint | null) : undefined }
}

function genreLabel(genre: string | undefined): string | undefined {
  return GENRE_OPTIONS.find(({ value }) => value === genre)?.label ?? genre
}

const text = (value: unknown) => (typeof value === 'string' && value.trim() ? value : undefined)
const first = (list: unknown) => (Array.isArray(list) ? list.map(text).find(Boolean) : undefined)
