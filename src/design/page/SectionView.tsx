import { createElement, memo, use, type ReactNode } from 'react';
import { Text, View, type LayoutChangeEvent } from 'react-native';
import { useModule } from '../../app/hub';
import { Boundary, FollowedContext, RetryButton } from '../../kit';
import type { Section } from '../records';
import { bundled, isKnown, type DesignComponent, type DesignKey } from './components';
import { FirstViewContext, type DesignProps, type PageServices } from './contract';
import { frameStyle } from './frame-style';

interface SectionViewProps {
  section: Section;
  services: PageServices;
  isFirst?: boolean;
  /** More of the page follows. */
  isFollowed?: boolean;
  /** Makes the section fill the rest of the page, and is called with the resulting size. */
  onFill?: (event: LayoutChangeEvent) => void;
}

/** One component of a designed page, with the frame styles that the designer set. */
export const SectionView = memo(function SectionView({
  section,
  services,
  isFirst = false,
  isFollowed = false,
  onFill,
}: SectionViewProps) {
  const { component, designContext, serviceDatas } = section;
  const isOuterFollowed = use(FollowedContext);
  const props = { ...services, designContext, serviceDatas } as DesignProps;
  const own = bundled[component] as DesignComponent | undefined;
  return (
    <DesignNodeBoundary section={section}>
      <View onLayout={onFill} style={[frameStyle(designContext), onFill && fill]}>
        <FirstViewContext value={isFirst}>
          <FollowedContext value={isFollowed || isOuterFollowed}>
            {own ? createElement(own, props) : <RegisteredComponent name={component} {...props} />}
          </FollowedContext>
        </FirstViewContext>
      </View>
    </DesignNodeBoundary>
  );
});

/** Offers a retry if the chunk failed to load. In development, an unknown component shows its name. */
function RegisteredComponent({ name, ...props }: DesignProps & { name: string }) {
  const { module, failed, retry } = useModule(name as DesignKey);
  if (module) return createElement(module as DesignComponent, props);
  if (__DEV__ && !isKnown(name)) return <Text style={unknown}>{name}</Text>;
  return failed && <RetryButton retry={retry} />;
}

const fill = { flex: 1, minHeight: 0 } as const;
const unknown = { margin: 8, padding: 8, borderWidth: 1, borderStyle: 'dashed', color: '#a60' } as const;

/** An error in one component doesn't break the rest of the page. New data renders it again. */
const DesignNodeBoundary = ({ section, children }: { section: Section; children: ReactNode }) => (
  <Boundary resetKey={section} onFailure={() => console.error(`${section.component} render error`)}>
    {children}
  </Boundary>
);
