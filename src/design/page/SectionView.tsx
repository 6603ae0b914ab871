import { createElement, memo, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Boundary } from '../../kit';
import type { Section } from '../records';
import { componentOf, fillsPage } from './components';
import { FirstViewContext, type DesignProps, type PageServices } from './contract';
import { frameStyle } from './frame-style';

interface SectionViewProps {
  section: Section;
  services: PageServices;
  isFirst?: boolean;
}

/** One component of a designed page, with the frame styles that the designer set. */
export const SectionView = memo(function SectionView({
  section,
  services,
  isFirst = false,
}: SectionViewProps) {
  const { component, designContext, serviceDatas } = section;
  const known = componentOf(component);
  const data = { designContext, serviceDatas } as Pick<DesignProps, 'designContext' | 'serviceDatas'>;
  return (
    <DesignNodeBoundary section={section}>
      <View style={[frameStyle(designContext), fillsPage.has(component) && fill]}>
        <FirstViewContext value={isFirst}>
          {known ? createElement(known, { ...services, ...data }) : <Text style={unknown}>{component}</Text>}
        </FirstViewContext>
      </View>
    </DesignNodeBoundary>
  );
});

const fill = { flex: 1, minHeight: 0 } as const;
const unknown = { margin: 8, padding: 8, borderWidth: 1, borderStyle: 'dashed', color: '#a60' } as const;

/** An error in one component doesn't break the rest of the page. New data renders it again. */
const DesignNodeBoundary = ({ section, children }: { section: Section; children: ReactNode }) => (
  <Boundary resetKey={section} onFailure={() => console.error(`${section.component} render error`)}>
    {children}
  </Boundary>
);
