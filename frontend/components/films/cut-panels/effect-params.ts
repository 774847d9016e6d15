/** The sliders of a sound effect's settings. Effects written elsewhere may carry settings of their own. */
export function effectParamRange(key: string) {
  if (/frequency/i.test(key)) return { min: 20, max: 20000, step: 10, digits: 2 }
  if (key === 'gainDb') return { min: -24, max: 24, step: 0.5, digits: 1 }
  if (key === 'roomSize' || key === 'wet') return { min: 0, max: 1, step: 0.01, digits: 2 }
  return { min: 0, max: 12, step: 0.01, digits: 2 }
}

export function effectParamLabel(key: string): string {
  const words = key.replace(/[A-Z]/g, ' $&')
  return words.charAt(0).toUpperCase() + words.slice(1)
}
