/*
 * Holds the wording of the guides for pages where an entity is created or edited. It is plain
 * data, built once when the module loads. The guide resolver in page-guides.ts spreads it into one
 * table with the list and detail texts, then looks an entry up by the guide id that matchGuidePage
 * gives for an address. The parts of an entry become the title and body of the form steps, while
 * step ids and targets come from the resolver's plan.
 */
import { text } from '@/frontend/lib/language/text'
import type { GuideStepText } from './page-guide'

/**
 * The three names must equal the text names in the `entity-form` plan, because the resolver reads
 * `texts[name]` and drops a step whose text is undefined. All three are required here, so an entry
 * that lacks one fails to compile instead of losing a step.
 */
type EntityFormGuideTexts = Record<'header' | 'actions' | 'content', GuideStepText>

/**
 * Shared by the six `-edit` entries, so a change of wording reaches them all. The resolver spreads
 * title and body into a new step object, so steps don't hold a reference to this one.
 */
const savesItself = {
  title: text('Your Changes Save Themselves'),
  body: text('Details holds everything beside name and lore. The arrow at the left leads back.'),
}

/**
 * Shared by the six `-new` entries in the same way. These words must suit a universe as well as a
 * book, so they name no sort of entity.
 */
const createOrCancel = {
  title: text('Create Or Cancel'),
  body: text('Create saves what you have entered and opens its page. Cancel leaves without saving.'),
}

/**
 * A key must match the id of an `entity-form` row in guide-pages.ts letter for letter; with string
 * keys the compiler notices neither a misspelled nor a forgotten one. A form without an entry
 * still gets its three steps, but with the texts of workGuideTexts or the general ones. For
 * example `/studio/universes/new` gives the id `studio-universe-new`, and its header step then
 * reads "Name Your Universe".
 */
export const entityFormGuideTexts: Record<string, EntityFormGuideTexts> = {
  'studio-universe-new': {
    header: {
      title: text('Name Your Universe'),
      body: text('Give the world a name and say in a few sentences what it is about.'),
    },
    actions: createOrCancel,
    content: {
      title: text('Set Lore And Parameters'),
      body: text('Genre, era, tone and rules guide everything that is generated in this universe.'),
    },
  },
  'studio-universe-edit': {
    header: {
      title: text('Update Universe Identity'),
      body: text('Change the universe’s name and description.'),
    },
    actions: savesItself,
    content: {
      title: text('Revise Lore And Parameters'),
      body: text('What you change here guides all later generations and Ravo’s answers.'),
    },
  },
  'studio-character-new': {
    header: {
      title: text('Name Your Character'),
      body: text('Give the character a name, a description and a universe to live in.'),
    },
    actions: createOrCancel,
    content: {
      title: text('Define Traits And Lore'),
      body: text('Looks, personality and history shape the character’s pictures and how they talk with you.'),
    },
  },
  'studio-character-edit': {
    header: {
      title: text('Update Character Identity'),
      body: text('Change the character’s name and description.'),
    },
    actions: savesItself,
    content: {
      title: text('Revise Traits And Lore'),
      body: text('Generations, conversations and Ravo go by these traits from now on.'),
    },
  },
  'studio-place-new': {
    header: {
      title: text('Name The Location'),
      body: text('Give the place a name, a description and the universe it lies in.'),
    },
    actions: createOrCancel,
    content: {
      title: text('Describe The Setting'),
      body: text('Landscape, mood and history decide how the place looks wherever it is generated.'),
    },
  },
  'studio-place-edit': {
    header: {
      title: text('Update Location Identity'),
      body: text('Change the place’s name and description.'),
    },
    actions: savesItself,
    content: {
      title: text('Revise Setting Lore'),
      body: text('Pictures and scenes that are generated later follow what you write here.'),
    },
  },
  'studio-item-new': {
    header: {
      title: text('Name The Object'),
      body: text('Give the item a name, a description and the universe it belongs to.'),
    },
    actions: createOrCancel,
    content: {
      title: text('Describe The Object'),
      body: text('Material, purpose and history keep the item the same in every picture.'),
    },
  },
  'studio-item-edit': {
    header: { title: text('Update Object Identity'), body: text('Change the item’s name and description.') },
    actions: savesItself,
    content: {
      title: text('Revise Object Lore'),
      body: text('Pictures that are generated later follow what you write here.'),
    },
  },
  'studio-book-new': {
    header: {
      title: text('Title Your Book'),
      body: text('Give the book a title and choose the universe it is set in.'),
    },
    actions: createOrCancel,
    content: {
      title: text('Set Synopsis And Parameters'),
      body: text('The synopsis, genre and format guide Ravo and every chapter and page that is generated.'),
    },
  },
  'studio-book-edit': {
    header: { title: text('Update Book Identity'), body: text('Change the book’s title and synopsis.') },
    actions: savesItself,
    content: {
      title: text('Revise Project Lore'),
      body: text('Ravo and all later generations go by what you write here.'),
    },
  },
  'studio-movie-new': {
    header: {
      title: text('Title Your Movie'),
      body: text('Give the movie a title and choose the universe it is set in.'),
    },
    actions: createOrCancel,
    content: {
      title: text('Set Synopsis And Parameters'),
      body: text('The synopsis, genre and format guide Ravo and every scene and shot that is generated.'),
    },
  },
  'studio-movie-edit': {
    header: { title: text('Update Movie Identity'), body: text('Change the movie’s title and synopsis.') },
    actions: savesItself,
    content: {
      title: text('Revise Project Lore'),
      body: text('Ravo and all later generations go by what you write here.'),
    },
  },
}
