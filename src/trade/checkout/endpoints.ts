import type { CreateOrderAnswer, CreateOrderBody, PreOrderAnswer, RenderOrderBody } from './records';

declare module '../../app/http/endpoints' {
  interface Endpoints {
    'POST /api/trade/buy/render-order': { reads: true; body: RenderOrderBody; answer: PreOrderAnswer };
    'POST /api/trade/buy/create-order': { body: CreateOrderBody; answer: CreateOrderAnswer | null };
    'POST /api/trade/buy/place-order-balance-due': {
      body: CreateOrderBody;
      answer: CreateOrderAnswer | null;
    };
  }
}
