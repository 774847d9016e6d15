import type { Family, RouteGroup } from './requests/family'
import type { Fields } from './records/store'
import { account } from './account/account'
import { administration } from './account/administration'
import { agentOperations } from './ravo/agent-operations'
import { agentChats } from './ravo/chats'
import { liveVoice } from './ravo/voice/live-voice'
import { cutEditPlans } from './ravo/cut-plans/cut-edit-plans'
import { directingProposals } from './ravo/directing/directing-proposals'
import { artifactReadiness } from './production/artifact-readiness'
import { assistant } from './ravo/assistant'
import { appConnections } from './account/app-connections'
import { billing } from './account/billing'
import { bookCovers } from './books/book-covers'
import { bookVersions } from './books/book-versions'
import { bubbleStyles } from './books/bubble-styles'
import { cameraVideos } from './sets/camera-videos'
import { chapterLayouts } from './books/chapter-layouts'
import { chapterTemplates } from './books/chapter-templates'
import { chapters } from './books/chapters'
import { characterChat } from './worlds/character-chat'
import { characterConversations } from './worlds/character-conversations'
import { characters } from './worlds/characters'
import { cinematicTechniques } from './films/storyboards/cinematic-techniques'
import { clipBatches } from './films/clip-batches/clip-batches'
import { collections } from './library/collections'
import { compositionProposals } from './films/proposals/composition-proposals'
import { compositions, renderCompositions } from './films/compositions/compositions'
import { credits } from './account/credits'
import { customVoices } from './making/custom-voices'
import { cutExports } from './films/cut-exports/cut-exports'
import { movieMedia } from './films/cut-media/movie-media-routes'
import { previewMedia } from './films/cut-media/preview-media'
import { cutUpdates } from './films/cut-updates/cut-update-routes'
import { cuts } from './films/cuts/cuts'
import { directingIntents } from './films/storyboards/directing-intents'
import { directionSuggestions } from './films/storyboards/direction-suggestions'
import { entityShelves } from './worlds/entity-shelves'
import { faceDetection } from './making/face-detection'
import { feedback } from './account/feedback'
import { filmExtracts } from './films/cut-media/film-extracts'
import { finalCuts } from './films/cuts/final-cuts'
import { focalPoints } from './worlds/focal-points'
import { galleries } from './library/galleries'
import { generationPreferences } from './films/storyboards/generation-preferences'
import { clipMerges } from './making/clip-merges'
import { generating } from './making/generating'
import { generations } from './making/generations'
import { imageSegmentation } from './making/image-segmentation'
import { inbox } from './library/inbox'
import { items } from './worlds/items'
import { keyframeSheets } from './films/keyframe-sheets/keyframe-sheets'
import { layoutTemplates } from './books/layout-templates'
import { lipSync } from './making/lip-sync'
import { mediaAssets } from './library/media-assets'
import { mediaDownloads } from './library/media-downloads'
import { mediaExports } from './library/media-exports'
import { memory } from './worlds/memory'
import { modelCapabilities } from './making/model-capabilities'
import { objectEdits } from './making/object-edits'
import { paramSuggestions } from './worlds/param-suggestions'
import { placeSplats } from './sets/place-splats'
import { setJobs } from './sets/set-jobs'
import { setLayouts } from './sets/set-layouts'
import { places } from './worlds/places'
import { pricingCatalog } from './making/pricing-catalog'
import { books, movies, projects } from './worlds/projects'
import { productionProgress } from './films/storyboards/production-progress'
import { productionRuns } from './production/production-runs'
import { prompts } from './making/prompts'
import { promptSafety } from './making/prompt-safety'
import { relationships } from './worlds/relationships'
import { rigging } from './making/rigging'
import { scenes } from './films/storyboards/scenes'
import { scripts } from './writing/scripts'
import { archivedShots, sequencePlans } from './films/sequence-plans/sequence-plans'
import { shotActions } from './films/storyboards/shot-action-routes'
import { shotCoverage } from './films/storyboards/coverage-routes'
import { shotGeneration } from './films/storyboards/shot-generation'
import { shots } from './films/storyboards/shots'
import { social } from './films/sharing/social'
import { stageModels } from './sets/stage-models'
import { storyboards } from './films/storyboards/storyboards'
import { studioHome } from './worlds/studio-home'
import { takes } from './films/storyboards/takes'
import { universes } from './worlds/universes'
import { uploads } from './library/uploads'
import { workflowTemplates } from './workflows/workflow-templates'
import { workflows } from './workflows/workflows'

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
  administration,
]
