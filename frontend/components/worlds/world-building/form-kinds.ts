/*
 * Holds, for each kind of form, its wording and the names under which other parts know it. The
 * table is built once as the module loads, where the hook useStudioCopy can't be called, so its
 * texts still have to pass through copy when they are shown. Movies and books share both their
 * entityType and their idParameter, so neither value is enough to tell the kind of a record: keep
 * the FormKind itself wherever that matters.
 */
import { text } from '@/frontend/lib/language/text'
import type { InboxPromoteRequest } from '@/frontend/lib/media/inbox-api'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'

/**
 * The table below is a Record over FormKind, so a new kind doesn't compile until it has all of
 * these.
 */
interface FormKindTexts {
  /**
   * A single noun with a capital, while the other texts are whole phrases: they are written out
   * for each kind and not put together from the label, which lets a translation inflect them
   * freely.
   */
  label: string
  /** How requests for pictures name the kind. */
  entityType: InboxPromoteRequest['entity_type']
  /** The parameter of the routes that holds a record of this kind. */
  idParameter: string
  newTitle: string
  create: string
  /**
   * The complaint about a missing name; for a book it speaks of a title.
   */
  nameless: string
  createFailure: string
  loading: string
  /**
   * Concerns changes to a record that exists already, whereas createFailure is for one that has
   * not come to be.
   */
  saveFailure: string
}

/** What the pages say that create and edit a record of each kind. */
export const formKinds: Record<FormKind, FormKindTexts> = {
  universe: {
    label: text('Universe'),
    entityType: 'universe',
    idParameter: 'id',
    newTitle: text('New Universe'),
    create: text('Create Universe'),
    nameless: text('Universe name is required'),
    createFailure: text('Failed to create universe'),
    loading: text('Loading universe...'),
    saveFailure: text('Couldn’t save universe changes'),
  },
  character: {
    label: text('Character'),
    entityType: 'character',
    idParameter: 'characterId',
    newTitle: text('New Character'),
    create: text('Create Character'),
    nameless: text('Character name is required'),
    createFailure: text('Failed to create character'),
    loading: text('Loading character...'),
    saveFailure: text('Couldn’t save character changes'),
  },
  place: {
    label: text('Place'),
    entityType: 'place',
    idParameter: 'placeId',
    newTitle: text('New Place'),
    create: text('Create Place'),
    nameless: text('Place name is required'),
    createFailure: text('Failed to create place'),
    loading: text('Loading place...'),
    saveFailure: text('Couldn’t save place changes'),
  },
  item: {
    label: text('Item'),
    entityType: 'item',
    idParameter: 'itemId',
    newTitle: text('New Item'),
    create: text('Create Item'),
    nameless: text('Item name is required'),
    createFailure: text('Failed to create item'),
    loading: text('Loading item...'),
    saveFailure: text('Couldn’t save item changes'),
  },
  movie: {
    label: text('Movie'),
    entityType: 'project',
    idParameter: 'projectId',
    newTitle: text('New Movie'),
    create: text('Create Movie'),
    nameless: text('Movie name is required'),
    createFailure: text('Failed to create movie'),
    loading: text('Loading movie...'),
    saveFailure: text('Couldn’t save movie changes'),
  },
  book: {
    label: text('Book'),
    entityType: 'project',
    idParameter: 'projectId',
    newTitle: text('New Book'),
    create: text('Create Book'),
    nameless: text('Book title is required'),
    createFailure: text('Failed to create book'),
    loading: text('Loading book...'),
    saveFailure: text('Couldn’t save book changes'),
  },
}
