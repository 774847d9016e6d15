/** The look of the page's two parts. */
export const panel =
  'flex min-w-0 flex-col gap-4 rounded-surface bg-surface-1 p-5 inset-ring inset-ring-hairline'
