import type { ReactNode } from 'react'

interface EntityTabLabelProps {
  classes: Record<'icon' | 'label' | 'count', string>
  icon: ReactNode
  label: string
  count?: number
}

/** What stands inside a tab. The bar's classes decide how much of it is seen. */
export function EntityTabLabel({ classes, icon, label, count }: EntityTabLabelProps) {
  return (
    <>
      <span aria-hidden className={classes.icon}>
        {icon}
      </span>
      <span className={classes.label}>{label}</span>
      {count !== undefined && <span className={classes.count}>{count}</span>}
    </>
  )
}
