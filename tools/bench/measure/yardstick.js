/**
 * A fixed piece of work like that in a game's frame, for any page: a walk through a tree of objects
 * with positions, names and values.
 */
{
  const thing = (depth) => ({
    x: depth,
    y: 1,
    angle: depth / 7,
    name: `thing ${depth}`,
    values: new Map([['hp', depth]]),
    below: depth === 0 ? [] : Array.from({ length: 4 }, () => thing(depth - 1)),
  });

  const walk = ({ x, y, angle, name, values, below }, from) => {
    const [cos, sin] = [Math.cos(from.angle), Math.sin(from.angle)];
    const place = {
      x: from.x + cos * x - sin * y,
      y: from.y + sin * x + cos * y,
      angle: from.angle + angle,
    };
    values.set('hp', (values.get('hp') + name.length) % 1000);
    return below.reduce((sum, each) => sum + walk(each, place), place.x > place.y ? 1 : 0);
  };

  const root = thing(5);
  globalThis.yardstick = () => {
    let seen = 0;
    for (let i = 0; i < 50; i++) seen += walk(root, { x: 0, y: 0, angle: i });
    return seen;
  };
}
