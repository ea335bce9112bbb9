"""Draws the pictures of a fighter from its rig: Icons/RoleFigure/<id>.svg and Icons/RolePortrait/<id>.svg. --outfits also draws each
of its outfits: Icons/RoleFigure/<id><outfit>.svg, and Icons/PlayerPortrait/<id><outfit>.svg, which players can use as their portrait.

    python3 tools/draw_fighter.py content 14 --hide weapon_f,armL_f --back "#E9C77F,#DDB566" --at 0,76,0.82 --turn weapon=24

--hide: slots that the portrait omits, in addition to the legs
--back: the colours of the portrait's wall and floor
--at:   the centre of the portrait in hundredths of a unit, and its scale
--turn: bones to rotate in both pictures, in degrees
--size: the scale of the whole figure, below 1 for a fighter with a tall hat
"""
import argparse
import json

OUTLINE_COLOR, OUTLINE_WIDTH = '#1B2030', 2.4


def read_rig(folder, name):
    rig = json.load(open(f'{folder}/rigs/{name}.json'))
    base = json.load(open(f'{folder}/rigs/{rig["base"]}.json')) if 'base' in rig else {}
    return {**base, **rig, **{key: {**base.get(key, {}), **rig.get(key, {})} for key in ('palette', 'parts')}}


def transform_of(bones, bone, rotations):
    transforms = ''
    while bone:
        definition = bones[bone]
        x, y, angle = (list(definition[2:]) + [0, 0, 0])[:3]
        transforms = f'translate({x * 100:g} {y * 100:g}) rotate({angle + rotations.get(bone, 0):g}) {transforms}'
        bone = definition[1] if len(definition) > 1 else None
    return transforms.strip()


def draw_part(data, part, outline):
    for color, shape, *pen in data['parts'][part].get('draw', []):
        color = data['palette'].get(color[1:], color) if color[0] == '$' else color
        if isinstance(shape, str):
            svg = f'<path d="{shape}"'
        else:
            svg = f'<ellipse cx="{shape[0]:g}" cy="{shape[1]:g}" rx="{shape[2] / 2:g}" ry="{shape[3] / 2:g}"'
        if outline:
            width = (pen or [0])[0] + 2 * OUTLINE_WIDTH
            svg += f' fill="{"none" if pen else OUTLINE_COLOR}" stroke="{OUTLINE_COLOR}" stroke-width="{width:g}"/>'
        else:
            svg += f' fill="none" stroke="{color}" stroke-width="{pen[0]:g}"/>' if pen else f' fill="{color}"/>'
        yield svg


def draw_figure(data, hidden=(), rotations={}):
    bones = {bone[0]: bone for bone in data['bones']}
    # Slots that end in "_b" are only visible from behind, and those with a fourth entry are light effects.
    slots = [slot for slot in data['slots'] if not slot[0].endswith('_b') and len(slot) == 3 and slot[2] and slot[0] not in hidden]
    layers = [''.join(f'<g transform="{transform_of(bones, bone, rotations)}">{"".join(draw_part(data, part, outline))}</g>'
                      for _, bone, part in slots)
              for outline in (True, False)]
    return f'<g stroke-linecap="round" stroke-linejoin="round">{"".join(layers)}</g>'


parser = argparse.ArgumentParser()
parser.add_argument('content')
parser.add_argument('id')
parser.add_argument('--hide', default='')
parser.add_argument('--back', default='#E9C77F,#DDB566')
parser.add_argument('--at', default='0,76,0.82')
parser.add_argument('--turn', default='')
parser.add_argument('--size', default='1')
parser.add_argument('--outfits', action='store_true')
options = parser.parse_args()

data = read_rig(options.content, 'role' + options.id)
rotations = {bone: float(angle) for bone, angle in (pair.split('=') for pair in options.turn.split(',') if pair)}
(x, y, size), (wall, floor) = map(float, options.at.split(',')), options.back.split(',')


def full_figure(data):
    return f'''<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 176 150" width="176" height="150">
  <ellipse cx="76" cy="143" rx="40" ry="6" fill="#2A1A10" fill-opacity=".28"/>
  <g transform="translate(74 142) scale({options.size} -{options.size})">{draw_figure(data, rotations=rotations)}</g>
</svg>
'''


def portrait(data):
    hidden = ['legL', 'legR', *options.hide.split(',')]
    return f'''<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
  <clipPath id="c"><circle cx="48" cy="48" r="48"/></clipPath>
  <g clip-path="url(#c)">
    <rect width="96" height="96" fill="{wall}"/><path d="M0 62Q48 44 96 62V96H0z" fill="{floor}"/>
    <g transform="translate(48 50) scale({size} -{size}) translate({-x:g} {-y:g})">{draw_figure(data, hidden)}</g>
  </g>
</svg>
'''


def save(kind, name, picture):
    open(f'{options.content}/art/Icons/{kind}/{name}.svg', 'w').write(picture)


save('RoleFigure', options.id, full_figure(data))
save('RolePortrait', options.id, portrait(data))
if options.outfits:
    for outfit, changes in data['skins'].items():
        outfit_data = {**data, 'palette': {**data['palette'], **changes['palette']}}
        save('RoleFigure', f'{options.id}{int(outfit):02}', full_figure(outfit_data))
        save('PlayerPortrait', f'{options.id}{int(outfit):02}', portrait(outfit_data))
