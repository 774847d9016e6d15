/** The picture chosen for each panel of a script, by the panel's place from 0. */
export type PanelImages = Readonly<Record<string, string>>

/** An empty address takes the picture away. */
export function withPanelImage(images: PanelImages, place: number, address: string): PanelImages {
  const { [place]: _former, ...others } = images
  return address.trim() ? { ...others, [place]: address.trim() } : others
}

/** Panels that left a script, or came into it. */
export interface PanelShift {
  place: number
  removed?: number
  added?: number
}

/** Where a panel stands afterwards; nowhere if it was removed. */
export function shiftedPlace(panel: number, { place, removed = 0, added = 0 }: PanelShift) {
  if (panel < place) return panel
  return panel < place + removed ? undefined : panel - removed + added
}

/** Every picture moves along with its panel. */
export function shiftPanelImages(images: PanelImages, shift: PanelShift): PanelImages {
  const moved = Object.entries(images).flatMap(([panel, address]) => {
    const place = /^\d+$/.test(panel) ? shiftedPlace(Number(panel), shift) : undefined
    return place === undefined ? [] : [[place, address]]
  })
  return Object.fromEntries(moved)
}
