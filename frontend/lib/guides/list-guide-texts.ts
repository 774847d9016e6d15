/*
 * Supplies the words for the guided tours of the list pages. Each entry explains what stands on
 * the page, how to search it or add to it, and what to do with one of its rows or cards. As plain
 * data it has no say in when a tour runs or in which order its steps come. The texts promise
 * particular things, such as a filter by universe or a search by name, so they have to be kept in
 * step with what the pages offer.
 */
import type { GuideStepText } from './page-guide'

/**
 * The middle step is called `controls`, since it covers searching and filtering as well as
 * creating. Code that reads these entries has to ask for that name and not for `actions`. All
 * three steps are required, so a half-written entry fails to compile.
 */
type ListGuideTexts = Record<'header' | 'controls' | 'content', GuideStepText>

/**
 * Keys end in '-list' and stand in alphabetical order, which makes a missing page easy to spot.
 * The compiler accepts any string as a key, so a page without an entry, or with a misspelt one,
 * gets `undefined` and the reader has to expect that. 'studio-assets-list' describes characters,
 * places and items together, and each of those also has an entry of its own: a change to how they
 * are filtered may concern all four. For the inbox, the prompts and the voices, the last step
 * tells how to use an item instead of what its card opens.
 */
export const listGuideTexts: Record<string, ListGuideTexts> = {
  'studio-assets-list': {
    header: {
      title: 'Your Entity Shelf',
      body: 'Characters, places and items of all your universes stand here together.',
    },
    controls: {
      title: 'Filter By Universe Or Type',
      body: 'Search by name, show one universe or one type of entity, and create a new one.',
    },
    content: { title: 'Jump Into Any Entity', body: 'A card opens the entity’s own page.' },
  },
  'studio-books-list': {
    header: {
      title: 'All Books In One Place',
      body: 'Prose books, comics and manga of all your universes stand here.',
    },
    controls: {
      title: 'Search And Create',
      body: 'Find a book by name or by universe, or start a new one.',
    },
    content: {
      title: 'Open A Book To Continue',
      body: 'A card opens the book with its chapters, where you go on writing.',
    },
  },
  'studio-characters-list': {
    header: { title: 'Your Cast Shelf', body: 'Everyone who lives in one of your universes stands here.' },
    controls: {
      title: 'Search, Filter, And Create',
      body: 'Find a character by name, show the cast of one universe, or create somebody new.',
    },
    content: {
      title: 'Open A Character Profile',
      body: 'A card opens the character with lore, conversations and media.',
    },
  },
  'studio-collections-list': {
    header: {
      title: 'Curated Media Collections',
      body: 'Collections are boards of pictures, clips and sounds that belong together for you.',
    },
    controls: { title: 'Create Or Search Boards', body: 'Start a new board, or find one by its name.' },
    content: { title: 'Open A Board', body: 'A card opens the board, where you add and arrange its media.' },
  },
  'studio-inbox-list': {
    header: {
      title: 'Your Media Inbox',
      body: 'Uploads, generations and transfers wait here until you send them to an entity or a collection.',
    },
    controls: {
      title: 'Upload, Filter, And Organize',
      body: 'Upload files, show one type of media and select several at once.',
    },
    content: {
      title: 'Send Media Where It Belongs',
      body: 'Preview an item, then send it to an entity or a collection.',
    },
  },
  'studio-items-list': {
    header: {
      title: 'Props And Objects Shelf',
      body: 'The objects that matter in your universes stand here, from heirlooms to starships.',
    },
    controls: {
      title: 'Search, Filter, And Create',
      body: 'Find an item by name, show those of one universe, or create a new one.',
    },
    content: { title: 'Open An Item Profile', body: 'A card opens the item with its lore and media.' },
  },
  'studio-movies-list': {
    header: {
      title: 'All Movie Projects',
      body: 'Features, series and shorts of all your universes stand here.',
    },
    controls: {
      title: 'Search And Create',
      body: 'Find a movie by name or by universe, or start a new one.',
    },
    content: {
      title: 'Open A Movie Project',
      body: 'A card opens the movie with its scenes, storyboards and Cuts.',
    },
  },
  'studio-places-list': {
    header: { title: 'Locations Shelf', body: 'The places where your stories happen stand here.' },
    controls: {
      title: 'Search, Filter, And Create',
      body: 'Find a place by name, show those of one universe, or create a new one.',
    },
    content: {
      title: 'Open A Place Profile',
      body: 'A card opens the place with its lore, its media and its sets.',
    },
  },
  'studio-prompt-library-list': {
    header: {
      title: 'Reusable Prompt Templates',
      body: 'Keep the prompts for images, videos and audio that work well for you.',
    },
    controls: {
      title: 'Search And Organize',
      body: 'Find a prompt by its words or its medium, or write a new one.',
    },
    content: {
      title: 'Pick A Prompt To Reuse',
      body: 'Open a prompt to read or change it. The generation dialog offers the same prompts.',
    },
  },
  'studio-universes-list': {
    header: {
      title: 'Your Universe Shelf',
      body: 'A universe holds a story world: its characters, places and items, and the movies and books set in it.',
    },
    controls: { title: 'Search And Create', body: 'Find a universe by name, or create a new one.' },
    content: { title: 'Open A Universe', body: 'A card opens the universe with everything in it.' },
  },
  'studio-voice-ids-list': {
    header: {
      title: 'Saved Voice IDs',
      body: 'Keep the voice IDs of your speech provider here, each under a name that you recognise.',
    },
    controls: { title: 'Add And Search Voices', body: 'Save another voice ID, or find one by its name.' },
    content: {
      title: 'Reuse In Audio Generation',
      body: 'Choose a saved voice whenever you generate speech, without looking up its ID again.',
    },
  },
}
