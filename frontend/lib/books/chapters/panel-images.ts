/** The picture chosen for each panel of a script, by the panel's place from 0. */
export type PanelImages = Readonly<Record<string, string>>

/** An empty address takes the picture away. */
export function withPanelImage(images: PanelImages, place: number, address: string): PanelImages {
  const { [place]: _former, ...others } = images
  return address.trim() ? { ...others, [place]: address.trim() } : others
}

/** Where each panel stands after a change of the script; nowhere if it was removed. */
export type PanelMove = (panel: number) => number | undefined

/** From here on wait panels that the script lacks now, whatever happens to the others. */
export const firstWaitingPlace = 1_000_000

/** For panels that were taken out of a script, or put into it. */
export const shiftedPanels =
  ({ place, removed = 0, added = 0 }: { place: number; removed?: number; added?: number }): PanelMove =>
  (panel) => {
    if (panel < place || panel >= firstWaitingPlace) return panel
    return panel < place + removed ? undefined : panel - removed + added
  }

/** Every picture moves along with its panel. */
export function movePanelImages(images: PanelImages, move: PanelMove): PanelImages {
  const moved = Object.entries(images).flatMap(([panel, address]) => {
    const place = /^\d+$/.test(panel) ? move(Number(panel)) : undefined
    return place === undefined ? [] : [[place, address]]
  })
  return Object.fromEntries(moved)
}
