/*
 * Supplies the words for the guided tours of the detail pages, one entry for each kind of page. An
 * entry goes through the page from top to bottom: its header, its actions, its tabs, and what the
 * active tab shows. The module is plain data without logic, so whatever shows a tour has to find
 * the entry by its key and decide the order of the steps itself. The texts name buttons and tabs
 * in words, and nothing ties them to the pages: when a page gains or loses a tab, its entry has to
 * be changed by hand.
 */
import type { GuideStepText } from './page-guide'

/**
 * Every entry needs all four steps. Leaving one out or misspelling its name is a compile error,
 * which lets code that reads an entry use each step without checking for it first.
 */
type EntityDetailGuideTexts = Record<'header' | 'actions' | 'tabs' | 'content', GuideStepText>

/**
 * The outer key is any string, so the compiler doesn't notice a misspelt page name, and looking
 * one up gives `undefined` at run time. The body of `actions` is written out again for characters,
 * places, items, books and movies, so a change of wording has to be made in each of them. The
 * universe's text differs because it also speaks of deleting, and the scene's because it opens the
 * scene's own editor.
 */
export const entityDetailGuideTexts: Record<string, EntityDetailGuideTexts> = {
  'studio-universe-detail': {
    header: { title: 'Your Universe Hub', body: 'The header shows the universe’s name and its picture.' },
    actions: {
      title: 'Refresh, Edit, And Manage',
      body: 'Open the lore editor, refresh the page, change the picture or delete the universe.',
    },
    tabs: {
      title: 'Overview, Lore, Graph, And Shelves',
      body: 'Read the lore, see how everything is related in the graph, and open the shelves of entities, movies and books.',
    },
    content: {
      title: 'Work In The Active Tab',
      body: 'What you see below belongs to the active tab. The overview shows a little of everything.',
    },
  },
  'studio-character-detail': {
    header: {
      title: 'Character Identity',
      body: 'The header shows the character’s name, portrait and universe.',
    },
    actions: {
      title: 'Edit Lore And Manage Profile',
      body: 'Open the lore editor, refresh the page or change the picture.',
    },
    tabs: {
      title: 'Overview, Lore, Conversations, And More',
      body: 'Read the lore, talk with the character, and see their media and the movies and books they appear in.',
    },
    content: {
      title: 'Build The Character Here',
      body: 'Work on what the active tab shows: traits, conversations, pictures, voices or 3D models.',
    },
  },
  'studio-place-detail': {
    header: { title: 'Location Identity', body: 'The header shows the place’s name, picture and universe.' },
    actions: {
      title: 'Edit Lore And Manage Profile',
      body: 'Open the lore editor, refresh the page or change the picture.',
    },
    tabs: {
      title: 'Overview, Lore, Productions, Media',
      body: 'Read the lore, see which movies and books are set here, and open the media and sets.',
    },
    content: {
      title: 'Flesh Out The Setting',
      body: 'Work on what the active tab shows, from the mood of the place to a set that you can film in.',
    },
  },
  'studio-item-detail': {
    header: { title: 'Object Identity', body: 'The header shows the item’s name, picture and universe.' },
    actions: {
      title: 'Edit Lore And Manage Profile',
      body: 'Open the lore editor, refresh the page or change the picture.',
    },
    tabs: {
      title: 'Overview, Lore, Productions, Media',
      body: 'Read the lore, see which movies and books use the item, and open its media.',
    },
    content: {
      title: 'Define The Object',
      body: 'Work on what the active tab shows: what the item means, how it looks and who carries it.',
    },
  },
  'studio-book-detail': {
    header: { title: 'Book Project Header', body: 'The header shows the book’s name, cover and universe.' },
    actions: {
      title: 'Edit, Refresh, And Profile',
      body: 'Open the lore editor, refresh the page or change the picture.',
    },
    tabs: {
      title: 'Overview, Lore, Scenes, Cuts, Final Cuts, Media',
      body: 'Each tab holds one part of the project: its story, its chapters, the finished pages and its media.',
    },
    content: {
      title: 'Write And Produce',
      body: 'Write chapters, lay out their pages and read the whole book from here.',
    },
  },
  'studio-movie-detail': {
    header: {
      title: 'Movie Project Header',
      body: 'The header shows the movie’s name, poster and universe.',
    },
    actions: {
      title: 'Edit, Refresh, And Profile',
      body: 'Open the lore editor, refresh the page or change the picture.',
    },
    tabs: {
      title: 'Overview, Lore, Scenes, Cuts, Final Cuts, Media',
      body: 'Go from the story to its scenes, edit them together as Cuts and find the exported videos under Final Cuts.',
    },
    content: {
      title: 'Run Production Here',
      body: 'Work on what the active tab shows, from the first scene to the finished movie.',
    },
  },
  'studio-scene-detail': {
    header: {
      title: 'Scene Context',
      body: 'The header shows the scene’s name and the movie it belongs to.',
    },
    actions: {
      title: 'Scene Actions',
      body: 'Open the scene’s editor, refresh the page or change its picture.',
    },
    tabs: {
      title: 'Scene, Storyboard, Video, Audio',
      body: 'Write the scene, plan its shots in storyboards, and collect its videos and sounds.',
    },
    content: {
      title: 'Shape The Scene',
      body: 'Work on what the active tab shows, from the script to finished clips.',
    },
  },
}
