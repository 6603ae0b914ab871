import { CommentsBlock } from '../comments/CommentsBlock';
import { ItemDetailInfo } from '../details/ItemDetailInfo';
import { AuthorWorks } from './AuthorWorks';
import { CourseParts } from './CourseParts';
import { Recommended } from './Recommended';

/** The item page's blocks below the fold. They load separately, so that the first render doesn't wait for them. */
export default { AuthorWorks, CommentsBlock, CourseParts, ItemDetailInfo, Recommended };
