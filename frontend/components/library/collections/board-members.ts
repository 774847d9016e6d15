import type { MediaAsset } from '@/frontend/lib/media/media-asset'

/** In this order they stand on the wall. */
const BOARD_VISUAL_TYPES = [['image'], ['video'], ['model_3d', 'splat_3d']]

/** What stands on the wall of a board: pictures, then clips, then 3D files. */
export const visualMembers = (members: readonly MediaAsset[]) =>
  BOARD_VISUAL_TYPES.flatMap((types) => members.filter(({ type }) => types.includes(type)))

export const soundMembers = (members: readonly MediaAsset[]) => members.filter(({ type }) => type === 'audio')
