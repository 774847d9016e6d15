/*
 * Loads the title fonts, then serves as a crew member that prints books and shows pages.
 */
import { loadTitleFonts } from '@/cut-renderer/title-fonts'
import { serveCrew } from './crew-member'
import { printBook } from './printing/print-book'
import { showPages } from './printing/show-pages'

const printing = { printBook, showPages }

export type Printing = typeof printing

loadTitleFonts()
serveCrew(printing)
