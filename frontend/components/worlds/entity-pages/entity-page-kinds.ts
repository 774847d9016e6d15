/*
 * Holds the wording and the cache refresh that set the three kinds of entity page apart, so that
 * the pages can share their components and look up the rest by kind. The strings stay in English
 * here; whoever shows one puts it through the translator while rendering, as the page and its
 * skeleton do. Nothing in the table depends on a particular entity: refresh is handed the universe
 * id when it is called.
 */
import { invalidateCharacters, invalidateItems, invalidatePlaces } from '@/frontend/lib/cache/invalidation'
import { text } from '@/frontend/lib/language/text'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'

/** In what the pages of characters, places and items differ. All texts are English. */
interface EntityPageKind {
  /** Has everything read again that shows such entities of a universe. */
  refresh: (universeId: string) => Promise<void>
  /**
   * Announced to screen readers by the skeleton, not visible on the page.
   */
  loading: string
  /**
   * Used when the entity or its universe can't be found; back labels the button that leads to the
   * list.
   */
  missing: { title: string; description: string; back: string }
  /**
   * The question is optional, and items have none, so code that reads it has to manage without.
   */
  deletion: { title: string; question?: string; failure: string }
  /** What a new scene of it is. */
  sceneHint: string
  /**
   * Worded by kind: a character or an item is a model, a place is a set.
   */
  modelHint: string
  /** How it comes onto its empty shelves. */
  movieHint: string
  /**
   * Like the movie hint, it tells how to make the entity appear, since an empty shelf can't be
   * filled from the shelf itself.
   */
  bookHint: string
}

/**
 * The Record type asks for an entry for each connected kind, so a new kind fails to compile until
 * its texts and its refresh are added here. The keys have to match the kind exactly, as pages
 * index the table with it directly.
 */
export const entityPageKinds: Record<ConnectedKind, EntityPageKind> = {
  character: {
    refresh: invalidateCharacters,
    loading: text('Loading character details...'),
    missing: {
      title: text('Character not found'),
      description: text('This character may have been deleted or you may not have access.'),
      back: text('Back to characters'),
    },
    deletion: {
      title: text('Delete Character'),
      question: text('Are you sure you want to delete this character? This action cannot be undone.'),
      failure: text('Failed to delete character'),
    },
    sceneHint: text('A short video with this character'),
    modelHint: text('A model you can turn around'),
    movieHint: text("Add them to a scene's context to surface the movie here."),
    bookHint: text('Add them to a chapter or book context to surface the book here.'),
  },
  place: {
    refresh: invalidatePlaces,
    loading: text('Loading place details...'),
    missing: {
      title: text('Place not found'),
      description: text('This place may have been deleted or you may not have access.'),
      back: text('Back to places'),
    },
    deletion: {
      title: text('Delete Place'),
      question: text('Are you sure you want to delete this place? This action cannot be undone.'),
      failure: text('Failed to delete place'),
    },
    sceneHint: text('A short video of this place'),
    modelHint: text('A set you can look around'),
    movieHint: text("Add this place to a scene's context to surface the movie here."),
    bookHint: text('Add this place to a chapter or book context to surface the book here.'),
  },
  item: {
    refresh: invalidateItems,
    loading: text('Loading item details...'),
    missing: {
      title: text('Item not found'),
      description: text('This item may have been deleted or you may not have access.'),
      back: text('Back to items'),
    },
    deletion: { title: text('Delete Item'), failure: text('Failed to delete item') },
    sceneHint: text('A short video of this item'),
    modelHint: text('A model you can look around'),
    movieHint: text("Add this item to a scene's context to surface the movie here."),
    bookHint: text('Add this item to a chapter or book context to surface the book here.'),
  },
}
