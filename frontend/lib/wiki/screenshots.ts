/*
 * Joins the written texts of the wiki's figures with the data of their pictures, by id. The join
 * runs once, when the module loads, and leaves out figures without an entry in the JSON.
 * `screenshotsForArticle` then narrows the result to one article, and `splitArticleScreenshots`
 * looks up the ids of its markers there. A figure thus shows only if three things agree: a row in
 * the table, a picture under the same id, and a marker in the article that the row names.
 */
import pictures from './wiki-pictures.json'

/** A view of the Studio as a picture file. */
export interface WikiScreenshotVariant {
  src: string
  width: number
  height: number
  capturedAt: string
  /** How the picture was made. */
  source: string
}

/**
 * Comes from two sources: the file, its size, `platform` and `localized` from the JSON, and the
 * id, texts and article from `wikiFigures`. The inherited fields describe the main picture. A
 * lookup in `localized` can give undefined, so whoever reads it needs those fields to fall back
 * on.
 */
export interface WikiScreenshot extends WikiScreenshotVariant {
  /**
   * Has to be the same in the table, in the JSON and in the article's marker. The marker's pattern
   * takes only small letters, digits and hyphens: with a capital or an underscore in the id, the
   * marker would stay in the article as text instead of becoming a figure.
   */
  id: string
  /** The same view with the interface in other languages. */
  localized?: Record<string, WikiScreenshotVariant | undefined>
  /**
   * This and the next two texts come from the table in English, also when a picture in another
   * language is shown.
   */
  title: string
  alt: string
  caption: string
  /**
   * Belongs to the picture and not to the figure, so it is read from the JSON and has no place in
   * a `Figure` row.
   */
  platform: string
  /**
   * A list, though each row names a single article and so fills it with one slug.
   * `screenshotsForArticle` looks for the whole slug in it, not for a part of one.
   */
  articles: readonly string[]
}

/**
 * All five places are strings, so the compiler doesn't notice when two of them are swapped. A
 * title in the place of the article would type-check, and the figure would then appear in no
 * article with the intended slug.
 */
type Figure = [id: string, article: string, title: string, alt: string, caption: string]

/** What the pictures of the articles show. In English; the wiki translates them. */
export const wikiFigures: readonly Figure[] = [
  [
    'world',
    'universes',
    'Your world and its reusable cast',
    'The overview of a universe with its picture, its lore, and a row of characters',
    'Whoever and whatever you keep here can be used in every book and movie of the universe.',
  ],
  [
    'storyboard',
    'storyboard-sequences',
    'A sequence of Shots',
    'A sequence with its row of Shots above the picture of the open one',
    'The row shows order and length. The open Shot is directed below it.',
  ],
  [
    'timeline',
    'cuts-editor',
    'A Cut on its timeline',
    'The Cut editor with the picture above, tracks below, and the media list at the right',
    'Pictures, titles, and sounds lie on tracks of their own. Upper tracks cover lower ones.',
  ],
  [
    'inbox',
    'inbox-staging-promote',
    'Review personal media before choosing a destination',
    'The inbox with a clip that waits to be transferred',
    'What lies in the inbox belongs to no universe yet, and nobody else sees it.',
  ],
  [
    'ravo',
    'ravo-overview',
    'Ravo beside your page',
    'The panel of the assistant beside a page of the Studio',
    'The panel knows which page you are on. It stays open while you go from page to page.',
  ],
  [
    'ravo-preferences',
    'ravo-overview',
    'How Ravo answers',
    'The menu of preferences below the message field',
    'These choices hold for all your chats until you change them.',
  ],
  [
    'room',
    'gaussian-splats',
    'A place that you can walk through',
    'A room as a 3D set with the tools to move through it',
    'Move with the keys or by dragging, then keep the views that you want to use.',
  ],
  [
    'chat-rename-detail',
    'conversations',
    'What can be done with a chat',
    'The menu of a chat in the list of conversations',
    'The three dots beside a chat open this menu.',
  ],
  [
    'ravo-tools-detail',
    'agent-tools-reference',
    'A proposal before anything changes',
    'A proposal of the assistant with the buttons to apply or dismiss it',
    'Read what would change and what it costs. Nothing happens until you agree.',
  ],
  [
    'character-identity-detail',
    'characters',
    'What a character looks like',
    'The part of a character’s form that describes the appearance',
    'Pictures of the character follow what is written here.',
  ],
  [
    'chapter-layouts-detail',
    'tutorial-manga',
    'Choose a panel layout',
    'A list of page layouts with different panels',
    'A layout divides the page. Each panel can still be moved and resized afterwards.',
  ],
  [
    'chapter-lettering-detail',
    'chapters',
    'Letter a speech bubble',
    'A selected speech bubble with the settings of its text',
    'Double-click a bubble to write in it. Its tail can be aimed at whoever speaks.',
  ],
  [
    'manga-reader-example',
    'tutorial-manga',
    'The finished page in the reader',
    'A lettered page as its readers see it',
    'The reader shows the pages as they will be in the PDF.',
  ],
  [
    'media-actions-detail',
    'media-asset-actions',
    'What can be done with a picture',
    'The open menu of a picture in a gallery',
    'The menu offers what fits the kind of media, so a clip has other actions than a picture.',
  ],
  [
    'collection-link-detail',
    'collections',
    'Put media on a board',
    'The list of collections to which a picture can be added',
    'The picture stays where it is. The board only points to it.',
  ],
  [
    'chapter-image-fit-detail',
    'chapters',
    'Fit a picture into its panel',
    'A selected panel with the settings of its picture',
    'Move and scale the picture within the panel. What lies outside is only hidden.',
  ],
  [
    'manga-style-detail',
    'books',
    'The style of a book',
    'The style settings of a book with the looks to choose from',
    'A template sets panels, paper, and ink. The pictures keep their own look.',
  ],
  [
    'gallery-filters-detail',
    'media-galleries',
    'Narrow a gallery down',
    'The filters of a gallery with a status chosen',
    'The button names the chosen status. A dot on it means that more is set.',
  ],
  [
    'gallery-upload-detail',
    'upload-download',
    'Add your own files',
    'The menu of a gallery with the ways to add media',
    'Files can also be dropped on the gallery.',
  ],
  [
    'upscale-controls-detail',
    'upscaling',
    'How large a picture becomes',
    'The settings for upscaling a picture',
    'The price follows the size that you choose.',
  ],
  [
    'scene-object-inspector-detail',
    'scene-workspace',
    'Place an object exactly',
    'The properties of an object that is selected in a layout',
    'Size, turn, and position can be typed here, or changed by dragging.',
  ],
  [
    'camera-video-handoff-detail',
    'camera-path-video',
    'From saved views to a film',
    'A camera path with its views and the button that films it',
    'The camera passes the views in this order.',
  ],
  [
    'keyframe-setup-detail',
    'keyframe-sheets',
    'Choose the Shots of a sheet',
    'The first step of a keyframe sheet with several Shots selected',
    'Shots that are drawn on one sheet share their light and their people.',
  ],
  [
    'shot-frame-takes-detail',
    'shots-generation',
    'Choose among Takes',
    'The Takes of a Shot, one of them approved',
    'The approved Take is the one that clips and Cuts use.',
  ],
  [
    'shot-references-detail',
    'shots-generation',
    'Who and what a Shot shows',
    'The references of a Shot with a character and a place chosen',
    'References keep faces and places the same from Shot to Shot.',
  ],
  [
    'clip-audio-direction-detail',
    'sound-design',
    'Say what a clip sounds like',
    'The sound settings of a clip',
    'The noises of a clip lie under its dialogue.',
  ],
  [
    'clip-model-inputs-detail',
    'clip-generation',
    'From which pictures a clip begins',
    'The settings of a clip with its start frame and its model',
    'The start frame decides how the clip begins. An end frame is optional.',
  ],
  [
    'ravo-chapter-context-detail',
    'tutorial-ravo',
    'Ravo knows the open page',
    'The message field with the page that the assistant is told about',
    'Requests such as “this chapter” mean the page that is named here.',
  ],
  [
    'semantic-search-detail',
    'semantic-media-search',
    'Search by what is in the picture',
    'The search field of a universe with results below it',
    'Names, tags, and moods can be mixed in one search.',
  ],
  [
    'image-models-detail',
    'image-video-audio-generation',
    'Choose a model',
    'The list of models for pictures',
    'Models differ in price, speed, and how many references they take.',
  ],
  [
    'manga-reference-detail',
    'tutorial-manga',
    'Keep your hero the same',
    'A panel’s picture dialog with a character chosen as reference',
    'With the reference, the same face appears in every panel.',
  ],
  [
    'image-output-controls-detail',
    'image-video-audio-generation',
    'Format and number of pictures',
    'The settings for the size and number of pictures',
    'Several pictures at once give you a choice, and cost as much more.',
  ],
  [
    'manga-editor-example',
    'tutorial-manga',
    'A page in the editor',
    'The page editor with a drawn page, the list of pages, and the tools',
    'Pages stand at the left. What is selected on the page can be changed at the right.',
  ],
]

/**
 * What the JSON has to supply is whatever the table doesn't. The `undefined` matters: without it,
 * a lookup by any string would count as found, and the check for a missing picture would look
 * needless to the compiler.
 */
type Pictures = Record<
  string,
  Omit<WikiScreenshot, 'id' | 'title' | 'alt' | 'caption' | 'articles'> | undefined
>

/** The figures whose picture has been made. */
export const wikiScreenshots: readonly WikiScreenshot[] = wikiFigures.flatMap(
  ([id, article, title, alt, caption]) => {
    // A missing picture gives an empty list, which `flatMap` drops, so a row can be written before
    // its picture exists. Until then `splitArticleScreenshots` doesn't know the id and leaves the
    // marker's line out of the article, with no error. The picture is spread first, so the id and
    // texts of the table win over fields of the same name in the JSON. With a picture, the row
    // `world` gets `articles: ['universes']`.
    const picture = (pictures as Pictures)[id]
    return picture ? [{ ...picture, id, title, alt, caption, articles: [article] }] : []
  },
)

/**
 * Keeps the order of the table, which is not the order in the article. For `tutorial-manga`,
 * `chapter-layouts-detail` comes before `manga-editor-example` here, yet an article that places
 * the editor first shows it as figure 1, because `splitArticleScreenshots` counts along the
 * markers. An unknown slug gives an empty list, and then each well-formed marker outside code
 * vanishes from that article.
 */
export const screenshotsForArticle = (slug: string) =>
  wikiScreenshots.filter(({ articles }) => articles.includes(slug))
