import { useMemo } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SettingsSnapshot } from '@/frontend/lib/making/generations/settings-snapshot'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'
import { usePictureSize } from '@/frontend/lib/media/use-picture-size'
import { buildPricingCatalogMap } from './catalog-prices'
import {
  describeUpscaleQuote,
  estimateGenerationPrice,
  findUpscale,
  formatGenerationPrice,
  type QuoteState,
} from './price-quote'
import { usePricingCatalog } from './use-ai-pricing-catalog'

export interface PriceQuote extends QuoteState {
  retry: () => void
  /** Whether the price that is shown still holds. Asked right before a request is sent. */
  verify: () => Promise<boolean>
}

/** The price of the next generation with the given settings. */
export function useGenerationPriceEstimate(snapshot?: SettingsSnapshot, prompt?: string) {
  const copy = useStudioCopy()
  const { data: capabilities } = useVideoModelCapabilities()
  const prices = usePricingCatalog()
  const catalog = useMemo(() => buildPricingCatalogMap(prices.data?.entries), [prices.data?.entries])
  const upscale = snapshot && findUpscale(snapshot)
  const source = usePictureSize(upscale?.sourceUrl ?? '')

  const facts = { catalog, capabilities, prompt, sourceSize: source.data }
  const estimatedCost = snapshot && estimateGenerationPrice(snapshot, facts)

  /** Only upscales are checked: their price depends on a picture that was just measured. */
  async function verify() {
    if (!upscale) return true
    const { data, isError } = await prices.refetch()
    if (isError || !data || !estimatedCost) return false
    const current = { ...facts, catalog: buildPricingCatalogMap(data.entries) }
    return estimateGenerationPrice(snapshot, current) === estimatedCost
  }

  const state = upscale
    ? describeUpscaleQuote(upscale, {
        price: estimatedCost,
        sourceSize: source.data,
        isUnreadable: source.isError,
        // A known price stands while all are read again: it is verified before anything is sent.
        isFetchingPrices: prices.isFetching && !prices.isSuccess,
        lacksPrices: prices.isError,
      })
    : { ready: true, reason: '', busy: prices.isFetching }

  function retry() {
    if (upscale?.sourceUrl) void source.refetch()
    void prices.refetch()
  }

  const upscaleQuote: PriceQuote = { ...state, retry, verify }
  return {
    estimatedCost,
    formattedCost: snapshot ? formatGenerationPrice(snapshot, estimatedCost, copy) : 'N/A',
    upscaleQuote,
  }
}
