import type { Family, RouteGroup } from '../records/family'
import type { Fields } from '../records/store'
import { account } from './account'
import { administration } from './administration'
import { agentOperations } from './agent-operations'
import { agentChats } from '../assistant/chats'
import { liveVoice } from '../assistant/voice/live-voice'
import { cutEditPlans } from '../assistant/cut-plans/cut-edit-plans'
import { directingProposals } from '../assistant/directing/directing-proposals'
import { artifactReadiness } from './artifact-readiness'
import { assistant } from './assistant'
import { appConnections } from './app-connections'
import { billing } from './billing'
import { bookCovers } from './book-covers'
import { bookVersions } from './book-versions'
import { bubbleStyles } from './bubble-styles'
import { cameraVideos } from './camera-videos'
import { chapterLayouts } from './chapter-layouts'
import { chapterTemplates } from './chapter-templates'
import { chapters } from './chapters'
import { characterChat } from './character-chat'
import { characterConversations } from './character-conversations'
import { characters } from './characters'
import { cinematicTechniques } from './cinematic-techniques'
import { clipBatches } from './clip-batches'
import { collections } from './collections'
import { compositionProposals } from './composition-proposals'
import { compositions, renderCompositions } from './compositions'
import { credits } from './credits'
import { customVoices } from './custom-voices'
import { cutExports } from './cut-exports'
import { movieMedia } from './movie-media'
import { previewMedia } from './preview-media'
import { cutUpdates } from './cut-updates'
import { cuts } from './cuts'
import { directingIntents } from './directing-intents'
import { directionSuggestions } from './direction-suggestions'
import { entityShelves } from './entity-shelves'
import { faceDetection } from './face-detection'
import { feedback } from './feedback'
import { filmExtracts } from './film-extracts'
import { finalCuts } from './final-cuts'
import { focalPoints } from './focal-points'
import { galleries } from './galleries'
import { generationPreferences } from './generation-preferences'
import { clipMerges } from './clip-merges'
import { generating } from './generating'
import { generations } from './generations'
import { imageSegmentation } from './image-segmentation'
import { inbox } from './inbox'
import { items } from './items'
import { keyframeSheets } from './keyframe-sheets'
import { layoutTemplates } from './layout-templates'
import { lipSync } from './lip-sync'
import { mediaAssets } from './media-assets'
import { mediaDownloads } from './media-downloads'
import { mediaExports } from './media-exports'
import { memory } from './memory'
import { modelCapabilities } from './model-capabilities'
import { objectEdits } from './object-edits'
import { paramSuggestions } from './param-suggestions'
import { placeSplats } from './place-splats'
import { setJobs } from './set-jobs'
import { setLayouts } from './set-layouts'
import { places } from './places'
import { pricingCatalog } from './pricing-catalog'
import { books, movies, projects } from './projects'
import { productionProgress } from './production-progress'
import { productionRuns } from './production-runs'
import { prompts } from './prompts'
import { promptSafety } from './prompt-safety'
import { relationships } from './relationships'
import { rigging } from './rigging'
import { scenes } from './scenes'
import { scripts } from './scripts'
import { archivedShots, sequencePlans } from './sequence-plans'
import { shotActions } from './shot-actions'
import { shotCoverage } from './shot-coverage'
import { shotGeneration } from './shot-generation'
import { shots } from './shots'
import { social } from './social'
import { stageModels } from './stage-models'
import { storyboards } from './storyboards'
import { studioHome } from './studio-home'
import { takes } from './takes'
import { universes } from './universes'
import { uploads } from './uploads'
import { workflowTemplates } from './workflow-templates'
import { workflows } from './workflows'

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
