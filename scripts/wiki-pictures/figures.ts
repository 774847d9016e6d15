/*
 * Describes as data how each picture is reached: the page to open, what to click there, and which
 * part to cut out. Loading the table clicks nothing; the functions in it get a Screen later, when
 * its page is open, and steps has finished before part is asked for. The helpers above the table
 * are click paths that several figures share. Names given to press are translated by the screen
 * first, whereas names given straight to a locator are matched as they are written.
 */
import type { Locator } from 'playwright-core'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import type { Screen, Size } from './screen'

/**
 * Window is the viewport, and size is both the shape of the cut and the final measure. With the
 * panel values, 1536 by 1152 is 4:3, so a part as high as the 640 of the window is cut about 853
 * wide and then scaled.
 */
export interface Figure {
  /** A page of the Studio, with names in place of ids. */
  page: string
  /** What a person does there first. */
  steps?: (screen: Screen) => Promise<unknown>
  /** What the picture shows; otherwise the whole window. */
  part?: (screen: Screen) => Locator
  /**
   * Without it the window is 1160 by 820, which figures that click at fixed points count on.
   */
  window?: Size
  /** The picture's size in points, where it isn't as large as the part. */
  size?: Size
  /** Makes it in every language, in these sizes. */
  translated?: Size | Record<Exclude<LanguageCode, 'en'>, Size>
}

/**
 * Every second segment of a path is a name that withIds replaces by an id: for this one it asks
 * /api/universes for the record called Emberlane. A name that isn't found stays as it is.
 */
const universe = 'universes/Emberlane'
const film = `${universe}/movies/The Hundredth Lamp`
const comic = `${universe}/books/Milo Draws the Dark`
const chapter = `${comic}/chapters/The Lamp That Was Late`
const milo = `${universe}/characters/Milo Fenn`
/**
 * The query is cut off before names are looked up and put back afterwards. As this address already
 * has one, no further segments can follow it.
 */
const set = `${universe}/places/The Violet Side?tab=media`

/** Wide enough for all tabs to show their names. */
const wide = { window: [1400, 810], size: [2560, 1481], translated: [2300, 1329] } as const

/** For what is as high as the window: low enough to be read, with some of the page beside it. */
const panel = { window: [1160, 640], size: [1536, 1152] } as const

/**
 * A locator that matches two elements throws when it is measured, so each of these three settles
 * on one, the last in the document.
 */
const menu = ({ page }: Screen) => page.getByRole('menu').last()
const dialog = ({ page }: Screen) => page.getByRole('dialog').last()
const inspector = ({ page }: Screen) => page.getByRole('complementary').last()

const openMenuOfPicture = ({ page }: Screen) =>
  page.getByRole('article').first().getByRole('button', { name: 'More actions' }).click()

/**
 * The click returns before the sequence has been drawn, so this waits for one of its shots. Steps
 * that come after it rely on that.
 */
async function openSequence({ page }: Screen) {
  await page.getByRole('link', { name: 'Sequence 1' }).click()
  await page
    .getByRole('button', { name: /The Row at dusk/ })
    .first()
    .waitFor()
}

async function direct(screen: Screen) {
  await openSequence(screen)
  await screen.press('Direct')
}

/**
 * The name is a pattern because press would want the whole of it, and the callers know only how it
 * begins.
 */
async function selectLayer(name: RegExp, { page, press }: Screen) {
  await press('Show Inspector')
  await page.getByRole('button', { name }).first().click()
}

async function openSet({ page, press }: Screen) {
  await page.getByRole('tab', { name: /^3D/ }).click()
  await press('Open Splat 1')
  // Waiting for hidden also succeeds when the text isn't there at all, so a set that loads at once
  // doesn't hang here.
  await page.getByText('Loading').first().waitFor({ state: 'hidden' })
}

async function designImage(section: string, { press, page, copy }: Screen) {
  await press('Generate')
  // Without exact, a text matches any part of a button's name, so this finds the button even if
  // its name says more than the label.
  await page.getByRole('button', { name: copy('Direction & settings') }).click()
  await press(section)
}

/** In the order of the texts. */
export const figures: Record<string, Figure> = {
  world: { ...wide, page: universe, size: [2560, 1225] },
  storyboard: { ...wide, page: `${film}/scenes/Ninety-nine?tab=storyboard`, steps: openSequence },
  timeline: {
    ...wide,
    page: `${film}?tab=edition`,
    // A link can't be found by press unless its role is given, as press looks for buttons by
    // default.
    steps: ({ page }) => page.getByRole('link', { name: 'First assembly' }).first().click(),
  },
  inbox: { page: 'inbox', window: [1160, 573], size: [1590, 785] },
  ravo: { page: universe, steps: ({ press }) => press('Ask Ravo') },
  'ravo-preferences': { page: 'agent', steps: ({ press }) => press('Chat preferences'), part: menu },
  room: { page: set, steps: openSet },
  'chat-rename-detail': {
    page: 'agent',
    steps: ({ page }) =>
      page
        .getByRole('button', { name: /^Chat actions/ })
        .first()
        .click(),
    part: menu,
  },
  'ravo-tools-detail': {
    page: 'agent',
    steps: ({ press }) => press('Where is the pacing off?'),
    // The steps don't wait for this region. takePart scrolls to it first, which waits until it
    // exists.
    part: ({ page }) => page.getByRole('region', { name: 'Directing proposal' }),
  },
  'character-identity-detail': {
    ...panel,
    page: `${universe}/characters/Tove Aldern/edit`,
    async steps({ page, press }) {
      await press('Details')
      // The ^ matters: without it the pattern would match Visual Identity too, and a click on two
      // matches fails.
      await page.getByRole('button', { name: /^Identity/ }).click()
      await page.getByRole('button', { name: /^Visual Identity/ }).click()
    },
    part: dialog,
  },
  'chapter-layouts-detail': {
    page: chapter,
    steps: ({ press }) => press('Page layouts'),
    part: menu,
    size: [257, 685],
    translated: {
      fr: [524, 1126],
      pt: [576, 1126],
      es: [638, 1126],
      it: [558, 1126],
      de: [492, 1126],
      ja: [406, 1126],
    },
  },
  'chapter-lettering-detail': {
    ...panel,
    page: chapter,
    steps: (screen) => selectLayer(/^Speech bubble/, screen),
    part: inspector,
  },
  'manga-reader-example': { page: `${comic}/read`, steps: ({ page }) => page.keyboard.press('ArrowRight') },
  'media-actions-detail': { page: `${milo}?tab=media`, steps: openMenuOfPicture, part: menu },
  'collection-link-detail': {
    page: `${milo}?tab=media`,
    async steps({ press }) {
      await press('Show media details')
      await press('Save to collection')
    },
    part: dialog,
  },
  'chapter-image-fit-detail': {
    ...panel,
    page: chapter,
    // The space after the 1 keeps Panel 10 and its like from matching.
    steps: (screen) => selectLayer(/^Panel 1 /, screen),
    part: inspector,
  },
  'manga-style-detail': {
    page: `${comic}?tab=production`,
    // The number of templates is left open, so the figure still works when the catalogue grows.
    steps: ({ page }) => page.getByRole('button', { name: /^Browse \d+ templates/ }).click(),
  },
  'gallery-filters-detail': {
    page: `${milo}?tab=media`,
    // Draft is chosen first and the menu opened a second time, so the picture shows it with that
    // choice made. By then the button is looked for as Draft, no longer as All.
    async steps({ press, page }) {
      await press('All')
      await press('Draft', 'menuitemradio')
      await page.getByRole('button', { name: /^Draft/ }).click()
    },
    part: menu,
  },
  'gallery-upload-detail': { page: `${milo}?tab=media`, steps: ({ press }) => press('More'), part: menu },
  'upscale-controls-detail': {
    page: `${milo}?tab=media`,
    async steps(screen) {
      await openMenuOfPicture(screen)
      await screen.press('Upscale image', 'menuitem')
    },
  },
  'scene-object-inspector-detail': {
    page: set,
    async steps(screen) {
      await openSet(screen)
      await screen.press('Layout')
      // The click that follows aims at a point of the window and not at an element, so the layout
      // has to stand still first.
      await screen.settle()
      await screen.page.mouse.click(540, 400)
    },
  },
  'camera-video-handoff-detail': {
    page: set,
    async steps(screen) {
      await openSet(screen)
      await screen.press('Video')
      await screen.press('Add current view')
      // Drags the view 30 points to the right and 5 up, so the second view added differs from the
      // first. The five steps give the page several moves to follow in place of one jump.
      await screen.page.mouse.move(300, 400)
      await screen.page.mouse.down()
      await screen.page.mouse.move(330, 395, { steps: 5 })
      await screen.page.mouse.up()
      await screen.press('Add current view')
    },
  },
  'keyframe-setup-detail': {
    page: `${film}/scenes/Ninety-nine?tab=storyboard`,
    async steps(screen) {
      await openSequence(screen)
      await screen.press('More Shot actions')
      await screen.press('Create keyframes', 'menuitem')
    },
  },
  'shot-frame-takes-detail': {
    page: `${film}/scenes/Ninety-nine?tab=storyboard`,
    async steps(screen) {
      const { page, press } = screen
      await openSequence(screen)
      // The comma ends the number, so Shot 30 isn't taken for Shot 3.
      await page
        .getByRole('button', { name: /^Shot 3, / })
        .first()
        .click()
      await page.getByRole('button', { name: /^Frames/ }).click()
      await press('Add a Frame')
      await press('Extract last frame from previous clip', 'menuitem')
      await press('Approve Frame')
      await press('Add a Frame')
      await press('Add from library', 'menuitem')
      await page
        .getByRole('button', { name: /^Vesper image/ })
        .first()
        .click()
      await press('Use this picture')
    },
  },
  'shot-references-detail': {
    ...panel,
    window: [1160, 780],
    page: `${film}/scenes/Ninety-nine?tab=storyboard`,
    steps: direct,
    part: dialog,
  },
  'clip-audio-direction-detail': {
    page: `${film}/scenes/Ninety-nine?tab=storyboard`,
    steps: direct,
    part: ({ page }) => page.getByRole('group', { name: 'Audio direction' }),
  },
  'clip-model-inputs-detail': {
    page: `${film}/scenes/Ninety-nine?tab=storyboard`,
    steps: direct,
    // In the shape of 1460 by 900, a cut as wide as the window's 1160 is about 715 high. A region
    // taller than its cut loses its lower end.
    part: ({ page }) => page.getByRole('region', { name: 'Generation' }),
    window: [1160, 1200],
    size: [1460, 900],
  },
  'ravo-chapter-context-detail': {
    ...panel,
    page: chapter,
    steps: ({ press }) => press('Ask Ravo'),
    part: inspector,
  },
  'semantic-search-detail': {
    page: `${universe}?tab=media`,
    steps: ({ page }) => page.getByPlaceholder(/^Find by name/).fill('Tove'),
  },
  'image-models-detail': {
    page: `${milo}?tab=media`,
    steps: (screen) => designImage('Model & starting point', screen),
    translated: [2320, 1640],
  },
  'manga-reference-detail': {
    page: chapter,
    async steps(screen) {
      await selectLayer(/^Panel 1 /, screen)
      // Looks only inside the inspector, because press would click the first Generate anywhere on
      // the page.
      await inspector(screen).getByRole('button', { name: 'Generate' }).click()
    },
  },
  'image-output-controls-detail': {
    page: `${milo}?tab=media`,
    steps: (screen) => designImage('Output controls', screen),
    translated: [2320, 1640],
  },
  'manga-editor-example': { ...wide, page: chapter, size: [2300, 1329] },
}
