import { api } from '../../http/endpoints';

export interface ArticleContent {
  title: string;
  /** An HTML fragment; empty until the article is published. */
  content: string;
  status: string;
}

/** A text that the shop maintains on its server, by its key: `registerNote`, `specialNote` ... */
export const getArticleCrossHerd = (path: string): Promise<ArticleContent> =>
  api('GET /api/article/detail', { query: { path } }).then((body) =>
    body.status === 'published' ? body : { ...body, content: '' },
  );
