import { account } from './account/account'
import { administration } from './account/admin/administration'
import { appConnections } from './account/app-connections'
import { billing } from './account/billing'
import { credits } from './account/credit-routes'
import { feedback } from './account/feedback'
import { bookCovers } from './books/book-covers'
import { bookVersions } from './books/book-versions'
import { bubbleStyles } from './books/bubble-styles'
import { chapterLayouts } from './books/chapter-layouts/chapter-layouts'
import { chapterTemplates } from './books/chapter-templates'
import { chapters } from './books/chapters'
import { layoutTemplates } from './books/layout-templates'
import { clipBatches } from './films/clip-batches/clip-batches'
import { compositionProposals } from './films/composition-proposals/composition-proposals'
import { compositions, renderCompositions } from './films/compositions/compositions'
import { cutExports } from './films/cut-exports/cut-exports'
import { movieMedia } from './films/cut-media/movie-media-routes'
import { previewMedia } from './films/cut-media/preview-media'
import { cutUpdates } from './films/cut-updates/cut-update-routes'
import { cuts } from './films/cuts/cuts'
import { finalCuts } from './films/cuts/final-cuts'
import { keyframeSheets } from './films/keyframe-sheets/keyframe-sheets'
import { scenes } from './films/scenes/scenes'
import { archivedShots, sequencePlans } from './films/sequence-plans/sequence-plans'
import { social } from './films/sharing/social'
import { cinematicTechniques } from './films/shots/cinematic-techniques'
import { shotCoverage } from './films/shots/coverage-routes'
import { directingIntents } from './films/shots/directing-intents'
import { directionSuggestions } from './films/shots/direction-suggestions'
import { generationPreferences } from './films/shots/generation-preferences'
import { shotActions } from './films/shots/shot-action-routes'
import { shotGeneration } from './films/shots/shot-generation'
import { shots } from './films/shots/shots'
import { productionProgress } from './films/storyboards/production-progress'
import { storyboards } from './films/storyboards/storyboards'
import { takes } from './films/takes/takes'
import { collections } from './library/collections'
import { galleries } from './library/galleries'
import { inbox } from './library/inbox'
import { mediaAssets } from './library/media-assets'
import { mediaDownloads } from './library/media-downloads'
import { mediaExports } from './library/media-exports'
import { uploads } from './library/uploads'
import { imageSegmentation } from './making/cut-out/image-segmentation'
import { generating } from './making/generations/generating'
import { generations } from './making/generations/generations'
import { objectEdits } from './making/image/object-edits'
import { faceDetection } from './making/lip-sync/face-detection'
import { lipSync } from './making/lip-sync/lip-sync'
import { rigging } from './making/model-3d/rigging'
import { modelCapabilities } from './making/model-capabilities'
import { pricingCatalog } from './making/pricing/pricing-catalog'
import { promptSafety } from './making/prompts/prompt-safety'
import { prompts } from './making/prompts/prompts'
import { clipMerges } from './making/video/clip-merges'
import { customVoices } from './making/voices/custom-voices'
import { filmExtracts } from './media/extracts/film-extracts'
import { artifactReadiness } from './production/artifact-readiness'
import { productionRuns } from './production/production-runs'
import { agentOperations } from './ravo/agent-operations'
import { assistant } from './ravo/assistant'
import { agentChats } from './ravo/chats'
import { cutEditPlans } from './ravo/cut-plans/cut-edit-plans'
import { directingProposals } from './ravo/directing/directing-proposals'
import { liveVoice } from './ravo/voice/live-voice'
import type { Fields } from './records/store'
import type { Family, RouteGroup } from './requests/family'
import { cameraVideos } from './sets/camera-videos'
import { placeSplats } from './sets/place-splats'
import { setJobs } from './sets/set-jobs'
import { setLayouts } from './sets/set-layouts'
import { stageModels } from './sets/stage-models'
import { wiki } from './wiki/wiki'
import { workflowTemplates } from './workflows/workflow-templates'
import { workflows } from './workflows/workflows'
import { characterChat } from './worlds/character-chat'
import { characterConversations } from './worlds/character-conversations'
import { characters } from './worlds/characters'
import { entityShelves } from './worlds/entity-shelves'
import { focalPoints } from './worlds/focal-points'
import { items } from './worlds/items'
import { paramSuggestions } from './worlds/param-suggestions'
import { places } from './worlds/places'
import { books, movies, projects } from './worlds/projects'
import { relationships } from './worlds/relationships'
import { studioHome } from './worlds/studio-home'
import { universes } from './worlds/universes'
import { memory } from './writing/memory'
import { scripts } from './writing/scripts'

/** All that the service answers under `/api`, beside sign-in and files. */
export const families: readonly (Family<Fields> | RouteGroup)[] = [
  universes,
  characters,
  characterConversations,
  characterChat,
  paramSuggestions,
  places,
  items,
  movies,
  books,
  projects,
  relationships,
  entityShelves,
  scenes,
  chapters,
  scripts,
  chapterTemplates,
  chapterLayouts,
  bookCovers,
  bubbleStyles,
  layoutTemplates,
  memory,
  bookVersions,
  directingIntents,
  storyboards,
  shots,
  shotCoverage,
  shotActions,
  cinematicTechniques,
  directingProposals,
  takes,
  generationPreferences,
  shotGeneration,
  clipBatches,
  productionProgress,
  productionRuns,
  artifactReadiness,
  directionSuggestions,
  keyframeSheets,
  sequencePlans,
  archivedShots,
  agentOperations,
  agentChats,
  assistant,
  liveVoice,
  cuts,
  compositions,
  renderCompositions,
  compositionProposals,
  cutUpdates,
  cutEditPlans,
  movieMedia,
  previewMedia,
  cutExports,
  finalCuts,
  social,
  appConnections,
  focalPoints,
  uploads,
  galleries,
  mediaAssets,
  mediaDownloads,
  mediaExports,
  rigging,
  inbox,
  collections,
  generations,
  generating,
  clipMerges,
  placeSplats,
  cameraVideos,
  setJobs,
  setLayouts,
  stageModels,
  filmExtracts,
  faceDetection,
  lipSync,
  imageSegmentation,
  objectEdits,
  prompts,
  workflows,
  workflowTemplates,
  promptSafety,
  modelCapabilities,
  customVoices,
  pricingCatalog,
  studioHome,
  account,
  credits,
  billing,
  feedback,
  wiki,
  administration,
]
