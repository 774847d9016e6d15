/*
 * Names the 3D models that can be chosen and estimates what a run costs. The estimate starts from
 * the catalog's base rate: Pixal3D has its own price rules, Hunyuan adds its surcharges to the
 * rate, and other models are charged the plain rate.
 */
import { applyEntryMarkup, baseFirstRate, priceOfUnits } from '../pricing/catalog-prices'
import type { PricingCatalogEntry } from '../pricing/pricing-catalog'
import { hunyuanViews } from './hunyuan-views'

export const PIXAL3D_MODEL = 'fal-ai/pixal3d'
export const HUNYUAN3D_PRO_MODEL = 'fal-ai/hunyuan-3d/v3.1/pro/image-to-3d'
export const TRIPO_MODEL = 'tripo/v3.5/image-to-model'

export const MODEL_3D_OPTIONS = [
  { value: PIXAL3D_MODEL, label: 'Pixal3D' },
  { value: HUNYUAN3D_PRO_MODEL, label: 'Hunyuan3D Pro' },
  { value: TRIPO_MODEL, label: 'Tripo H3.5' },
]

/** A place's one choice: it builds a splat set and runs no 3D model. */
export const BUILD_SET_OPTION = { value: 'atlas', label: 'Build set' }

/** Any other number of faces costs extra. */
export const HUNYUAN_DEFAULT_FACE_COUNT = 500_000
export const HUNYUAN_SURCHARGE_USD = 0.15

export interface HunyuanOptions extends Partial<Record<(typeof hunyuanViews)[number], string>> {
  hunyuanEnablePbr?: boolean
  hunyuanFaceCount?: number
}

export interface Model3dPriceInputs extends HunyuanOptions {
  /** Of a 3D model's textures. */
  resolution?: number | string
}

/** In dollars before markup. All extra views together count once. */
export function getHunyuanSurchargeUsd(options: HunyuanOptions): number {
  // A missing face count is read as the default and so adds nothing.
  const { hunyuanEnablePbr, hunyuanFaceCount = HUNYUAN_DEFAULT_FACE_COUNT } = options
  // Each true entry is one surcharge. PBR, two extra views and 40,000 faces make three, so 3 ×
  // 0.15 = 0.45 dollars.
  const paid = [
    hunyuanEnablePbr === true,
    hunyuanViews.some((view) => options[view]?.trim()),
    Number.isFinite(hunyuanFaceCount) && hunyuanFaceCount !== HUNYUAN_DEFAULT_FACE_COUNT,
  ]
  return paid.filter(Boolean).length * HUNYUAN_SURCHARGE_USD
}

export function estimateModel3dPrice(
  model: string,
  entry: PricingCatalogEntry,
  inputs: Model3dPriceInputs,
): number | undefined {
  const rate = baseFirstRate(entry)
  if (model === PIXAL3D_MODEL) {
    // A missing resolution counts as 1024, which isn't fine. Text such as "1536" is turned into a
    // number first.
    const isFine = Number(inputs.resolution ?? 1024) > 1024
    return applyEntryMarkup(entry, isFine ? 0.42 : Math.max(rate ?? 0, 0.3))
  }
  const surcharge = model === HUNYUAN3D_PRO_MODEL ? getHunyuanSurchargeUsd(inputs) : 0
  // An unknown rate is passed on as undefined, since adding the surcharge to it would give NaN.
  return priceOfUnits(entry, rate === undefined ? rate : rate + surcharge)
}

export function is3dModel(model: string): boolean {
  return MODEL_3D_OPTIONS.some(({ value }) => value === model) || model.startsWith('marble-')
}
