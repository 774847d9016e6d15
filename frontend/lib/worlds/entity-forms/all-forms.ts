/*
 * Maps each kind to its form. The mapped type asks for an entry per `FormKind`, so a new kind
 * doesn't compile until its form stands here.
 */
import { characterForm } from './character-form'
import type { EntityForm, FormKind, FormParams } from './entity-form'
import { itemForm } from './item-form'
import { placeForm } from './place-form'
import { bookForm, movieForm } from './project-form'
import { universeForm } from './universe-form'

export const entityForms: { [Kind in FormKind]: EntityForm<FormParams[Kind]> } = {
  character: characterForm,
  place: placeForm,
  item: itemForm,
  movie: movieForm,
  book: bookForm,
  universe: universeForm,
}
