export const PRODUCTION_STAGES = ['brief', 'script', 'storyboard', 'assets', 'edit', 'export'] as const

export type ProductionStage = (typeof PRODUCTION_STAGES)[number]
