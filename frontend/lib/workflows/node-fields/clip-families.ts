/*
 * Tells by exact name whether a model is one of two Kling versions.
 */
import { KLING_V3_MODEL, KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'

export const isKling = (model: string) => model === KLING_V4_MODEL || model === KLING_V3_MODEL
