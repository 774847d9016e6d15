/** Keys match by prefix: without its last id, one reaches everything below the others. */
const last = (id: string | undefined) => (id === undefined ? [] : [id])

export const directShotKeys = {
  // The first word is plural here and singular in storyboard, so a shortened storyboard key
  // doesn't reach these lists. They have to be matched by a key of their own.
  storyboards: (universeId: string, projectId: string, sceneId: string) => [
    'direct-shot-storyboards',
    universeId,
    projectId,
    sceneId,
  ],
  // With an id this has four parts and names one storyboard. Without it, the three parts left
  // match every storyboard key of the project.
  storyboard: (universeId: string, projectId: string, storyboardId?: string) => [
    'direct-shot-storyboard',
    universeId,
    projectId,
    ...last(storyboardId),
  ],
  productionProgress: (universeId: string, projectId: string, storyboardId: string) => [
    'production-progress',
    universeId,
    projectId,
    storyboardId,
  ],
  clipBatches: (universeId: string, projectId: string, storyboardId: string) => [
    'clip-batches',
    universeId,
    projectId,
    storyboardId,
  ],
  directingIntent: (universeId: string, projectId: string, intentId: string) => [
    'direct-shot-directing-intent',
    universeId,
    projectId,
    intentId,
  ],
  generationPreferences: (projectId: string, shotId: string) => [
    'direct-shot-generation-preferences',
    projectId,
    shotId,
  ],
  // Given a project alone, this has two parts and matches the continuity of each shot there.
  // Coverage has no such short form, since it takes both ids.
  continuity: (projectId: string, shotId?: string) => ['direct-shot-continuity', projectId, ...last(shotId)],
  coverage: (projectId: string, shotId: string) => ['direct-shot-coverage', projectId, shotId],
  narrativeAnchors: (projectId: string, revisionId: string) => [
    'scene-script-narrative-anchors',
    projectId,
    revisionId,
  ],
  // The query is the last part, so two wordings of a search have two different keys.
  techniques: (projectId: string, query: string) => ['cinematic-techniques', projectId, query],
  videoModels: () => ['ai-video-model-capabilities'],
  imageModels: () => ['ai-image-model-capabilities'],
  agentOperation: (operationId: string) => ['agent-operation', operationId],
}
