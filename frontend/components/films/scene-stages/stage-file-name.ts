import { fileNameSlug } from '@/frontend/lib/media/file-name-slug'

/** What a picture of a stage is called as a file. */
export const stageSnapshotFileName = (sceneTitle: string, stageName: string): string =>
  `${fileNameSlug(`${sceneTitle}-${stageName}`) || 'scene-stage'}.png`
