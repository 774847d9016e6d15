/** Levels of the media and generation surfaces. */
export const overlayZIndex = {
  aiGenerateBackdrop: 'z-460',
  aiGeneratePanel: 'z-470',
  browserOverlay: 'z-640',
  previewOverlay: 'z-645',
  browserPopover: 'z-650',
  assetDetailBackdrop: 'z-660',
  assetDetailPanel: 'z-661',
  assetDetailPopover: 'z-665',
  relatedPreview: 'z-670',
  cutoutBackdrop: 'z-680',
  cutoutPanel: 'z-690',
} as const

/** Levels of dialogs, sheets and panels, and of the menus that open from them. */
export const menuZIndex = {
  overlay: 'z-510',
  popover: 'z-520',
  nested: 'z-530',
  nestedPopover: 'z-540',
} as const

/** Levels of the prompt editor: alone, and opened over another surface. */
export const workspaceOverlayZIndex = {
  overlay: 'z-495',
  nestedOverlay: 'z-655',
} as const
