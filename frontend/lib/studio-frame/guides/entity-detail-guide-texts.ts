/*
 * Supplies the words for guides on the detail pages of universes, characters, places, items,
 * books, movies and scenes. Unlike the editors' guides, it holds no targets and no step ids: the
 * words are looked up by guide id, then by one of four fixed parts of a page. These pages share a
 * layout of header, actions, tabs and content, so only the words vary from one to the next. It is
 * plain data, built when the module loads.
 */
import { text } from '@/frontend/lib/language/text'
import type { GuideStepText } from './page-guide'

/**
 * The four parts are required, so an entry that leaves one out, or adds a fifth, doesn't compile.
 * A new part therefore has to be worded for every page at once.
 */
type EntityDetailGuideTexts = Record<'header' | 'actions' | 'tabs' | 'content', GuideStepText>

/**
 * The outer key is any string, so the compiler doesn't notice a misspelt guide id; it has to match
 * the id used for the lookup exactly. Some wording is repeated on purpose of the layout:
 * characters, places and items have the same text for their actions, and so do books and movies,
 * so a change to one entry doesn't reach its twins. Bodies name buttons and tabs as they appear on
 * screen, and the movie's tabs are explained from left to right, so renaming or reordering those
 * means rewording here.
 */
export const entityDetailGuideTexts: Record<string, EntityDetailGuideTexts> = {
  'studio-universe-detail': {
    header: {
      title: text('Your Universe Hub'),
      body: text('Press the picture beside the universe’s name to see it large.'),
    },
    actions: {
      title: text('Refresh, Edit, And Manage'),
      body: text(
        'Press “…” to change the picture, refresh the page or delete the universe. To edit the lore, open its tab.',
      ),
    },
    tabs: {
      title: text('Overview, Lore, Graph, And Shelves'),
      body: text(
        'Read the lore, see how everything is related in the graph, and open the shelves of assets, movies and books.',
      ),
    },
    content: {
      title: text('Work In The Active Tab'),
      body: text(
        'On the overview, press Create to add the first character, place or work. Every other tab shows one kind of thing.',
      ),
    },
  },
  'studio-character-detail': {
    header: {
      title: text('Character Identity'),
      body: text('Press the portrait to see it large. Beside the name stands the character’s universe.'),
    },
    actions: {
      title: text('Edit Lore And Manage Profile'),
      body: text('Press “…” to change the picture or refresh the page. To edit the lore, open its tab.'),
    },
    tabs: {
      title: text('Overview, Lore, Conversations, And More'),
      body: text(
        'Read the lore, talk with the character, and see their media and the movies and books they appear in.',
      ),
    },
    content: {
      title: text('Build The Character Here'),
      body: text(
        'On the overview, press Edit to say who they are, or Generate to have a picture made. Media also holds their clips, sounds and 3D models.',
      ),
    },
  },
  'studio-place-detail': {
    header: {
      title: text('Location Identity'),
      body: text('Press the picture to see it large. Beside the name stands the place’s universe.'),
    },
    actions: {
      title: text('Edit Lore And Manage Profile'),
      body: text('Press “…” to change the picture or refresh the page. To edit the lore, open its tab.'),
    },
    tabs: {
      title: text('Overview, Lore, Movies, Books, Media'),
      body: text('Read the lore, see which movies and books are set here, and open the media.'),
    },
    content: {
      title: text('Flesh Out The Setting'),
      body: text(
        'On the overview, press Edit to describe the place, or Generate to have a picture made. To film it from all sides, build a set under Media, 3D.',
      ),
    },
  },
  'studio-item-detail': {
    header: {
      title: text('Object Identity'),
      body: text('Press the picture to see it large. Beside the name stands the item’s universe.'),
    },
    actions: {
      title: text('Edit Lore And Manage Profile'),
      body: text('Press “…” to change the picture or refresh the page. To edit the lore, open its tab.'),
    },
    tabs: {
      title: text('Overview, Lore, Movies, Books, Media'),
      body: text('Read the lore, see which movies and books use the item, and open its media.'),
    },
    content: {
      title: text('Define The Object'),
      body: text(
        'On the overview, press Edit to describe the item, or Generate to have a picture made. To place it in a set, have a model made under Media, 3D.',
      ),
    },
  },
  'studio-book-detail': {
    header: {
      title: text('Book Project Header'),
      body: text('The arrow leads back to all books. Press the round picture to see the cover in full.'),
    },
    actions: {
      title: text('Edit, Refresh, And Profile'),
      body: text('Change the picture or refresh the page. You edit the lore from its own tab.'),
    },
    tabs: {
      title: text('From The Lore To The Finished Book'),
      body: text(
        'Write the chapters, lay out their pages under Production, and open the whole book under Books.',
      ),
    },
    content: {
      title: text('Write And Produce'),
      body: text('Begin with a chapter. Once it has pages, read the whole book and export it as a PDF.'),
    },
  },
  'studio-movie-detail': {
    header: {
      title: text('Movie Project Header'),
      body: text('The arrow leads back to all movies. Press the round picture to see the poster in full.'),
    },
    actions: {
      title: text('Edit, Refresh, And Profile'),
      body: text('Change the picture or refresh the page. You edit the lore from its own tab.'),
    },
    tabs: {
      title: text('Overview, Lore, Scenes, Cuts, Final Cuts, Media'),
      body: text(
        'Work from left to right: write the scenes, join their clips in a Cut and watch the exported film. Rest the pointer on a sign to read its name.',
      ),
    },
    content: {
      title: text('Run Production Here'),
      body: text('Begin with a scene: write its script, then turn that into Shots.'),
    },
  },
  'studio-scene-detail': {
    header: {
      title: text('Scene Context'),
      body: text('The arrow leads back to the movie. You name the scene where you write its script.'),
    },
    actions: {
      title: text('Scene Actions'),
      body: text('Change the scene’s picture, refresh the page or delete the scene.'),
    },
    tabs: {
      title: text('Script, Storyboards, Stage, Media'),
      body: text(
        'Read the script, plan the shots in storyboards, place characters in a set, and collect pictures, videos and sounds.',
      ),
    },
    content: {
      title: text('Shape The Scene'),
      body: text('Begin with the script: each of its panels becomes a Shot of the storyboard.'),
    },
  },
}
