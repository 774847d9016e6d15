/*
 * Fills the shared project page with the tabs for books and the production factory, on the book
 * shelf.
 */
import { BookTabs } from '@/frontend/components/books/book-page/book-tabs'
import { ProductionFactory } from '@/frontend/components/production/production-factory'
import { ProjectPage } from '@/frontend/components/worlds/project-pages/project-page'

export const BookPage = () => <ProjectPage shelf="book" Tabs={BookTabs} Factory={ProductionFactory} />
