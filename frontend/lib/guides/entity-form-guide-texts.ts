/*
 * Supplies the words for the guided tours of the forms in which things are created and edited.
 * Each kind has two entries, one ending in '-new' and one in '-edit', because the same fields need
 * different advice before and after something exists. The texts for the buttons are mostly shared
 * through the two constants, while header and content are written for each form.
 */
import type { GuideStepText } from './page-guide'

/**
 * The forms have no step for tabs. Each of these three is required, so an entry without one
 * doesn't compile.
 */
type EntityFormGuideTexts = Record<'header' | 'actions' | 'content', GuideStepText>

/**
 * Every '-edit' entry points to this one object. Rewording it changes all those tours, and writing
 * to it through one entry would show in the others, so it is to be treated as read-only.
 */
const saveOrCancel = {
  title: 'Save Or Cancel',
  body: 'Save keeps your changes and goes back. Cancel leaves everything as it was.',
}

/**
 * Serves the '-new' entries except the universe's, which has its own text because it calls the
 * button Save. Both constants have to stand above the table: it reads them while the module loads,
 * and a `const` can't be read before its line has run.
 */
const createOrCancel = {
  title: 'Create Or Cancel',
  body: 'Create saves what you have entered and opens its page. Cancel leaves without saving.',
}

/**
 * A form whose buttons behave differently needs its own `actions` object, as 'studio-universe-new'
 * has, since a change to a shared one reaches the other forms. The '-new' texts say what to enter,
 * and the '-edit' texts add that changes count for what is generated later. A key that isn't
 * listed gives `undefined`, whatever the type says.
 */
export const entityFormGuideTexts: Record<string, EntityFormGuideTexts> = {
  'studio-universe-new': {
    header: {
      title: 'Name Your Universe',
      body: 'Give the world a name and say in a few sentences what it is about.',
    },
    actions: {
      title: 'Save Or Cancel',
      body: 'Save creates the universe and opens its page. Cancel leaves without saving.',
    },
    content: {
      title: 'Set Lore And Parameters',
      body: 'Genre, era, tone and rules guide everything that is generated in this universe.',
    },
  },
  'studio-universe-edit': {
    header: { title: 'Update Universe Identity', body: 'Change the universe’s name and description.' },
    actions: saveOrCancel,
    content: {
      title: 'Revise Lore And Parameters',
      body: 'What you change here guides all later generations and Ravo’s answers.',
    },
  },
  'studio-character-new': {
    header: {
      title: 'Name Your Character',
      body: 'Give the character a name, a description and a universe to live in.',
    },
    actions: createOrCancel,
    content: {
      title: 'Define Traits And Lore',
      body: 'Looks, personality and history shape the character’s pictures and how they talk with you.',
    },
  },
  'studio-character-edit': {
    header: { title: 'Update Character Identity', body: 'Change the character’s name and description.' },
    actions: saveOrCancel,
    content: {
      title: 'Revise Traits And Lore',
      body: 'Generations, conversations and Ravo go by these traits from now on.',
    },
  },
  'studio-place-new': {
    header: {
      title: 'Name The Location',
      body: 'Give the place a name, a description and the universe it lies in.',
    },
    actions: createOrCancel,
    content: {
      title: 'Describe The Setting',
      body: 'Landscape, mood and history decide how the place looks wherever it is generated.',
    },
  },
  'studio-place-edit': {
    header: { title: 'Update Location Identity', body: 'Change the place’s name and description.' },
    actions: saveOrCancel,
    content: {
      title: 'Revise Setting Lore',
      body: 'Pictures and scenes that are generated later follow what you write here.',
    },
  },
  'studio-item-new': {
    header: {
      title: 'Name The Object',
      body: 'Give the item a name, a description and the universe it belongs to.',
    },
    actions: createOrCancel,
    content: {
      title: 'Describe The Object',
      body: 'Material, purpose and history keep the item the same in every picture.',
    },
  },
  'studio-item-edit': {
    header: { title: 'Update Object Identity', body: 'Change the item’s name and description.' },
    actions: saveOrCancel,
    content: {
      title: 'Revise Object Lore',
      body: 'Pictures that are generated later follow what you write here.',
    },
  },
  'studio-book-new': {
    header: {
      title: 'Title Your Book',
      body: 'Give the book a title and choose the universe it is set in.',
    },
    actions: createOrCancel,
    content: {
      title: 'Set Synopsis And Parameters',
      body: 'The synopsis, genre and format guide Ravo and every chapter and page that is generated.',
    },
  },
  'studio-book-edit': {
    header: { title: 'Update Book Identity', body: 'Change the book’s title and synopsis.' },
    actions: saveOrCancel,
    content: {
      title: 'Revise Project Lore',
      body: 'Ravo and all later generations go by what you write here.',
    },
  },
  'studio-movie-new': {
    header: {
      title: 'Title Your Movie',
      body: 'Give the movie a title and choose the universe it is set in.',
    },
    actions: createOrCancel,
    content: {
      title: 'Set Synopsis And Parameters',
      body: 'The synopsis, genre and format guide Ravo and every scene and shot that is generated.',
    },
  },
  'studio-movie-edit': {
    header: { title: 'Update Movie Identity', body: 'Change the movie’s title and synopsis.' },
    actions: saveOrCancel,
    content: {
      title: 'Revise Project Lore',
      body: 'Ravo and all later generations go by what you write here.',
    },
  },
}
