#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/storage/Element.h"

class Object;

// A scene object with all its parts, written as XML and made as often as it is wanted. It is read once and
// then stays.
//
//     <Panel controller="PanelLanternCtrl" style="dialog" lanternId="3">
//       <Image name="bg" style="frame" size="640 420">
//         <Image name="icon" picture="Ui/Sprites/Icon/Item/lantern" pos="0 90"/>
//         <Text name="prices" repeat="3" pos="-90 0" step="90 0" size="80 40"/>
//         <Button name="buy" style="primary" pos="0 -130" with="RedDotReceiver" key="lantern">
//           <Text text="#12"/>
//         </Button>
//       </Image>
//       <Template name="cell"><Use template="prefabs/ItemSell/AwardItem" scale="0.8"/></Template>
//     </Panel>
//
// Elements. The tag is the object's main component; "Object" has none, and "Panel" is a bare rectangle.
// Further ones are added by with="Body CircleCollider". Of the object itself speak name, tag, layer (which
// its parts share), active, pos, scale and rotation. Every other attribute fills the field of that name in
// each component that has one; "Text.color" means that component alone. Lists have blanks between their
// items, or commas. Colours are those of the theme, with an alpha if need be: color="ink 0.3". Paths do
// without "Assets/" and the ending.
//
// Controllers. controller="X" adds the component X, and the names below it are its own: a field that is a
// component or an object gets the part of that name, a list gets all such parts in their order. A part with
// another name is told by its path, buy="bg/Btn_Buy", or "." for the element itself; buy="" leaves the field
// empty on purpose. What is missing is logged and replaced by a plain one. Parts below an inner controller
// belong to that one.
//
// Templates in templates. <Use template="..."/> stands for another template, and <Button extends="...">
// builds on one: attributes and parts given here win over those of the same name there, new parts are added.
// {icon} stands for the attribute icon of the element that uses the template; {icon=star} knows what to do
// without, and a part with when="{icon=}" is left out then. <Template name="cell"> is not made with the rest
// but fills the field cell, for the code to copy.
//
// Rows. repeat="6" or repeat="gold ink leaf" makes one part for each. {index} counts them from 0, {number}
// from 1, and {item} is the word; step="0 -40" sets each one that much further.
//
// Families. Templates that differ in a few values stand together in the folder's families.xml. Each way to
// take one row of every <Rows> gives one template, here bow_1, bow_2, fire_1 and fire_2:
//
//     <Families>
//       <Family name="{tower}_{look}">
//         <Rows><Row tower="bow" sign="arrow"/><Row tower="fire" sign="flame"/></Rows>
//         <Rows look="1 2"/>
//         <Sprite controller="TowerCtrl" picture="towers/{name}"/>
//       </Family>
//     </Families>
//
// Theme. style="primary" gives a control the attributes and parts of <Button name="primary"> in
// assets/theme.xml; what the element says itself wins. A style without a name holds for all elements of its
// tag that name none.
class Template {
public:
    Template(std::string path, Element root);
    Template(const Template&) = delete;
    Template& operator=(const Template&) = delete;

    // Read now if it has not been, and kept for good: fields and copies point at it. None when there is no
    // such template.
    static const Template* find(std::string_view path);

    const std::string& path() const { return contentPath; }
    const std::string& name() const { return shortName; }  // the file's name without folder and ending
    const Element& root() const { return top; }
    // Makes one below the parent, or in the scene. All its fields are filled before its hooks run, within
    // this call.
    Object& create(Object* parent = nullptr) const;
    // The one that a <Template> element among its parts stands for.
    const Template* inner(const Element& place) const;

private:
    void addInner(const Element& element);

    std::string contentPath, shortName;
    Element top;
    std::vector<std::pair<const Element*, std::unique_ptr<Template>>> innerOnes;
};
