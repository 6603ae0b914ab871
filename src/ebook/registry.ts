import type { LoadContext, Loads } from '../app/feature';
import { DynamicModules, followRegion, isWeb, named, showWallet } from '../app/hub';
import { loadPurifier } from '../kit';
import { readerModel } from './reader/model';
import { bookrackModel } from './store/model';
import { walletModel } from './wallet/model';

export const screens = {
  EbookCatalog: () => import('./item-page/CatalogScreen'),
  EbookItemDetailMore: () => import('./item-page/DetailMoreScreen'),
  EbookRelationList: () => import('./item-page/RelationListScreen'),
  EbookItemReadingEnd: () => import('./item-page/ReadingEndScreen'),
  EPubReader: () => import('./reader/ReaderScreen'),
  UserBooks: () => import('./user-books/UserBooksScreen'),
  ExpenseRecords: () => import('./wallet/ExpenseRecordsScreen'),
  Wallet: () => import('./wallet/WalletScreen'),
  RechargeRecords: () => import('./wallet/RechargeRecordsScreen'),
};

export const parts = {
  // With its upper parts, which would push down what stands below them.
  EbookItemWrapIndex: () =>
    Promise.all([
      import('./item-page/EbookPage'),
      Promise.allSettled([
        DynamicModules.loadModule('ItemPromotions'),
        DynamicModules.loadModule('ItemRichText'),
        loadPurifier(),
      ]),
    ]).then(([page]) => page),
  IOSCashier: () => import('./wallet/CoinSheet'),
  ebookCacheCleaner: () => named(import('./store/shelf'), 'ebookCacheCleaner'),
};

async function loadItem(context: LoadContext<'EbookItemDetailMore'>) {
  await followRegion(context);
  const { itemId } = context.params;
  await context.dispatch({ type: 'item/getFullItem', payload: { itemId } });
}

export const loads: Loads = {
  EbookItemDetailMore: loadItem,
  EbookItemReadingEnd: loadItem,
  // Usually loaded by the item's page already, but a link can open this screen directly.
  EbookCatalog: ({ dispatch, params: { itemId } }) =>
    dispatch({ type: 'item/getItemDetail', payload: { itemId } }),
  EbookRelationList: ({ dispatch, params: { itemId } }) =>
    dispatch({ type: 'item/getItemRelations', payload: { itemId } }),
  UserBooks: ({ dispatch }) => !isWeb && dispatch({ type: 'bookrack/loadBooks' }),
  Wallet: ({ dispatch }) =>
    showWallet &&
    Promise.all([dispatch({ type: 'wallet/getTopupRules' }), dispatch({ type: 'wallet/getBalance' })]),
};

export const models = [readerModel, walletModel];
export const sensitiveModels = [bookrackModel];
