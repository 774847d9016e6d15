type LayerSettings = Readonly<Record<string, unknown>>

const mostTakes = 12

/** The pictures that a panel of a page has had lately, oldest first. */
export function layerImageTakes({ settings }: { settings?: LayerSettings | null }): string[] {
  return Array.isArray(settings?.takes) ? settings.takes.filter(isAddress) : []
}

/** A picture that comes back counts as new. */
export function addImageTakes(settings: LayerSettings | null | undefined, addresses: readonly unknown[]) {
  const earlier = layerImageTakes({ settings }).filter((take) => !addresses.includes(take))
  return { ...settings, takes: [...earlier, ...addresses.filter(isAddress)].slice(-mostTakes) }
}

const isAddress = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''
