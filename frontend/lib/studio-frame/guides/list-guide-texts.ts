/*
 * Holds the wording of the guides for the studio's list pages, one entry for each `list` row in
 * guide-pages.ts. Nothing runs here beyond building the table when the module loads. The resolver
 * in page-guides.ts merges it with the texts for detail and form pages and picks an entry by guide
 * id. It then pairs the three parts with the list plan, which supplies the step ids and the
 * elements they point at. The order in which a reader sees the steps comes from that plan, not
 * from the order of the parts here.
 */
import { text } from '@/frontend/lib/language/text'
import type { GuideStepText } from './page-guide'

/**
 * List pages have `controls` where forms have `actions`, and the name decides more than wording:
 * the list plan asks for `controls` and would find nothing under `actions`. Requiring all three
 * parts makes the compiler catch an incomplete entry. The resolver's own type is looser, with
 * every part optional, so past this point a missing part would just shorten the guide without an
 * error.
 */
type ListGuideTexts = Record<'header' | 'controls' | 'content', GuideStepText>

/**
 * Keys are the ids from the `list` rows of guide-pages.ts, each ending in `-list`, which keeps
 * them apart from the `-new` and `-edit` keys of the form texts when the tables are merged. For
 * example `/studio/voice-ids` gives `studio-voice-ids-list`, and its steps come out as
 * `list-header`, `list-controls` and `list-content`. A new list page needs both a row there and an
 * entry here. With the row alone the guide may fall back to the general texts, which have no
 * `controls`, so the middle step would vanish and two would remain.
 */
export const listGuideTexts: Record<string, ListGuideTexts> = {
  'studio-assets-list': {
    header: {
      title: text('Your Entity Shelf'),
      body: text('Characters, places and items of all your universes stand here together.'),
    },
    controls: {
      title: text('Filter By Universe Or Type'),
      body: text('Search by name, show one universe or one type of entity, and create a new one.'),
    },
    content: { title: text('Jump Into Any Entity'), body: text('A card opens the entity’s own page.') },
  },
  'studio-books-list': {
    header: {
      title: text('All Books In One Place'),
      body: text('Come here to go on with a novel, a comic or a manga of any universe.'),
    },
    controls: {
      title: text('Search And Create'),
      body: text('Find a book by name or by universe, or start a new one.'),
    },
    content: {
      title: text('Open A Book To Continue'),
      body: text('Press a card to open the book, or the button on it to go on where you stopped.'),
    },
  },
  'studio-characters-list': {
    header: {
      title: text('Your Cast Shelf'),
      body: text('Everyone who lives in one of your universes stands here.'),
    },
    controls: {
      title: text('Search, Filter, And Create'),
      body: text('Find a character by name, show the cast of one universe, or create somebody new.'),
    },
    content: {
      title: text('Open A Character Profile'),
      body: text('A card opens the character with lore, conversations and media.'),
    },
  },
  'studio-collections-list': {
    header: {
      title: text('Curated Media Collections'),
      body: text('Collections are boards of pictures, clips and sounds that belong together for you.'),
    },
    controls: {
      title: text('Create A Board'),
      body: text('Start a new board, or have the list read again.'),
    },
    content: {
      title: text('Open A Board'),
      body: text('A card opens the board, where you see all its media together and add more.'),
    },
  },
  'studio-inbox-list': {
    header: {
      title: text('Your Media Inbox'),
      body: text('Uploaded and generated media wait here until you send them where they belong.'),
    },
    controls: {
      title: text('Upload, Filter, And Organize'),
      body: text(
        'Upload files, or have media made. Below you choose which type you see, and in which order.',
      ),
    },
    content: {
      title: text('Send Media Where It Belongs'),
      body: text('Look at an item, then send it to a universe, a movie, a scene or a character.'),
    },
  },
  'studio-items-list': {
    header: {
      title: text('Props And Objects Shelf'),
      body: text('The objects that matter in your universes stand here, from heirlooms to starships.'),
    },
    controls: {
      title: text('Search, Filter, And Create'),
      body: text('Find an item by name, show those of one universe, or create a new one.'),
    },
    content: {
      title: text('Open An Item Profile'),
      body: text('A card opens the item with its lore and media.'),
    },
  },
  'studio-movies-list': {
    header: {
      title: text('All Movie Projects'),
      body: text('Come here to go on with a feature, a series or a short of any universe.'),
    },
    controls: {
      title: text('Search And Create'),
      body: text('Find a movie by name or by universe, or start a new one.'),
    },
    content: {
      title: text('Open A Movie Project'),
      body: text('Press a card to open the movie with its scenes, storyboards and Cuts.'),
    },
  },
  'studio-places-list': {
    header: {
      title: text('Locations Shelf'),
      body: text('The places where your stories happen stand here.'),
    },
    controls: {
      title: text('Search, Filter, And Create'),
      body: text('Find a place by name, show those of one universe, or create a new one.'),
    },
    content: {
      title: text('Open A Place Profile'),
      body: text('A card opens the place with its lore and media.'),
    },
  },
  'studio-prompt-library-list': {
    header: {
      title: text('Reusable Prompt Templates'),
      body: text('Keep the prompts for images, videos and audio that work well for you.'),
    },
    controls: {
      title: text('Search And Organize'),
      body: text('Find a prompt by its words or its medium, or write a new one.'),
    },
    content: {
      title: text('Pick A Prompt To Reuse'),
      body: text('Open a prompt to read or change it. The generation dialog offers the same prompts.'),
    },
  },
  'studio-universes-list': {
    header: {
      title: text('Your Universe Shelf'),
      body: text(
        'A universe holds a story world: its characters, places and items, and the movies and books set in it.',
      ),
    },
    controls: {
      title: text('Search And Create'),
      body: text('Find a universe by name, or create a new one.'),
    },
    content: {
      title: text('Open A Universe'),
      body: text('A card opens the universe with everything in it.'),
    },
  },
  'studio-voice-ids-list': {
    header: {
      title: text('Saved Voice IDs'),
      body: text('Keep the voice IDs of your speech provider here, each under a name that you recognise.'),
    },
    controls: {
      title: text('Add And Search Voices'),
      body: text('Save another voice ID, or find one by its name.'),
    },
    content: {
      title: text('Reuse In Audio Generation'),
      body: text('Choose a saved voice whenever you generate speech, without looking up its ID again.'),
    },
  },
}
