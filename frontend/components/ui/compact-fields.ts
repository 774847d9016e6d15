/** For a form's container: makes every field, label and gap inside compact. Sliders keep their size. */
export const studioCompactFieldsClass = [
  'space-y-2.5',
  '[&_input:is([type=text],[type=number],[type=search],[type=url],[type=email],[type=password],:not([type]))]:h-8',
  '[&_input:is([type=text],[type=number],[type=search],[type=url],[type=email],[type=password],:not([type]))]:text-ui-12',
  '[&_button[role=combobox]]:h-8 [&_button[role=combobox]]:min-h-8 [&_button[role=combobox]]:py-1',
  '[&_button[role=combobox]]:text-ui-12 [&_button[role=combobox]_svg]:size-3.5',
  '[&_select]:h-8 [&_select]:w-full [&_select]:border [&_select]:border-hairline [&_select]:text-ui-12',
  '[&_textarea]:min-h-18 [&_textarea]:text-ui-12',
  '[&_label]:text-ui-12 [&_label]:font-medium',
  '[&>*_.gap-3]:gap-2 [&>*_.gap-4]:gap-2.5',
].join(' ')

/** The same for one select trigger on its own. */
export const studioCompactSelectTriggerClass = 'h-8 w-full py-1 text-ui-12 [&_svg]:size-3.5'
