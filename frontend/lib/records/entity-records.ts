import type { BookDesign } from './book-design'
import type { CharacterParams, ItemParams, PlaceParams, ProjectParams, UniverseParams } from './entity-params'
import type { BookPages } from './page'

/** The point of a picture that stays visible when it is cropped, in percent of its width and height. */
export interface FocalPoint {
  x: number
  y: number
}

/** A model (`glb`) or Gaussian splat in an entity's 3D gallery. */
export interface Gallery3dEntry {
  id: string
  kind: 'glb' | 'splat'
  url: string
  thumbnail_url?: string | null
  source: 'upload' | 'generated'
  provider?: string | null
  metadata?: Record<string, unknown> | null
  created_at: string
}

/** The media fields that every entity shares. Galleries keep the order in which media were added. */
export interface EntityMediaRecord {
  id: string
  profile_image?: string | null
  profile_video?: string | null
  profile_audio?: string | null
  /** The picture that tells generators what the entity looks like. */
  reference_image?: string | null
  gallery_images?: string[] | null
  gallery_videos?: string[] | null
  gallery_audios?: string[] | null
  gallery_3d?: Gallery3dEntry[] | null
  focal_point?: FocalPoint | null
}

interface NamedRecord extends EntityMediaRecord {
  name: string
  /** The lore, in markdown. */
  description?: string | null
  created_at: string
  updated_at: string
}

export interface Universe extends NamedRecord, UniverseParams {}

export interface Character extends NamedRecord, CharacterParams {
  universe_id: string
  /** The linked speech voice. */
  voice_id?: string
  /** The character's voice in video models that speak themselves. */
  kling_voice_id?: string
}

export interface Place extends NamedRecord, PlaceParams {
  universe_id: string
}

export interface Item extends NamedRecord, ItemParams {
  universe_id: string
}

/** A movie or a book. */
export interface Project extends NamedRecord, ProjectParams {
  universe_id: string
  /** Decides where the project stands; without it, the format does. */
  shelf?: 'book' | 'movie'
  book_design?: BookDesign | null
  book_pages?: BookPages | null
  /** When a production has last made a PDF of the book as it was then. */
  printed_at?: string | null
}

export interface EntityRecords {
  character: Character
  place: Place
  item: Item
  movie: Project
  book: Project
  project: Project
}
