/** For bars inside an entity's header, which is a size container. */
const header = {
  list: 'h-full w-full justify-start gap-1 rounded-none bg-transparent p-0',
  trigger: 'group/tab px-2.5 @min-[1260px]:px-3',
  label: 'hidden group-data-active/tab:inline @min-[1260px]:inline',
  icon: 'group-data-active/tab:inline-flex @min-[1260px]:hidden',
  count: 'hidden text-ui-12 font-normal text-ink-2 tabular-nums group-data-active/tab:inline',
}

const standalone = {
  list: 'h-12 w-full justify-start gap-1 rounded-none border-b border-hairline bg-transparent p-0',
  trigger: 'group/tab max-sm:flex-1 max-sm:px-2',
  label: 'hidden sm:inline',
  icon: 'inline-flex sm:hidden sm:group-data-active/tab:inline-flex',
  count: header.count,
}

/** The look of the tab bars of entity pages. */
export const ENTITY_TAB_CLASSES = { header, standalone }
