import type { Feature } from './app/feature';
import { shell } from './app/screens/feature';
import { accounts } from './accounts/feature';
import { design } from './design/feature';
import { item } from './item/feature';
import { search } from './search/feature';
import { trade } from './trade/feature';
import { orders } from './orders/feature';
import { benefits } from './benefits/feature';
import { ebook } from './ebook/feature';
import { course } from './course/feature';
import { userCenter } from './usercenter/feature';
import { posts } from './ugc/feature';
import { familyLibrary } from './family-library/feature';

/** All features of the shop. */
export const features: readonly Feature[] = [
  shell,
  accounts,
  design,
  item,
  search,
  trade,
  orders,
  benefits,
  ebook,
  course,
  userCenter,
  posts,
  familyLibrary,
];
