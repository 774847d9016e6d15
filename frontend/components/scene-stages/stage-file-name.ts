/** What a picture of a stage is called as a file. */
export function stageSnapshotFileName(sceneTitle: string, stageName: string): string {
  const name = `${sceneTitle}-${stageName}`.toLowerCase().replace(/[^a-z0-9]+/g, '-')
  return `${name.replace(/^-|-$/g, '') || 'scene-stage'}.png`
}
