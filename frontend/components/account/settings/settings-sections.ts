/** In the order of the page. */
export const settingsSections = [
  { id: 'account', label: 'Account' },
  { id: 'plan', label: 'Plan & storage' },
  { id: 'connections', label: 'Connections' },
  { id: 'creative', label: 'Creative' },
  { id: 'admin', label: 'Admin' },
] as const

/**
 * Derived from the list above, so a new entry there becomes a valid id by itself.
 */
export type SettingsSectionId = (typeof settingsSections)[number]['id']
