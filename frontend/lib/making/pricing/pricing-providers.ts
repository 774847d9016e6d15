/** Who runs the models, in the order in which price lists show them. */
const providerLabels = {
  fal: 'Fal',
  replicate: 'Replicate',
  openai: 'OpenAI',
  google: 'Google',
  internal: 'Internal',
  other: 'Other',
}

export const PRICING_PROVIDERS = Object.keys(providerLabels)

export function pricingProviderLabel(provider: string): string {
  const labels: Record<string, string> = providerLabels
  return (Object.hasOwn(labels, provider) ? labels[provider] : provider) || 'Unknown'
}
