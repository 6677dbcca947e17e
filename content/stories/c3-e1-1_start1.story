title 第三章／水びたしの楽屋
place flooded-dressing-room
music music/dressing-room-map
enter アヴレル -2
enter オストレル 3.2
enter ニムサ 1.9
（第三幕。鏡も衣装も、ひざまで水につかっている。／どこかで、だれかが歌っている。）
sound splash
hop アヴレル
アヴレル start「ひゃあ、水！　紙の敵！　……あれ、あったかい。」
ニムサ think「ちょうどお風呂の温度ね。それに、しょっぱい。」
オストレル idle「……あひるが浮いています。」
アヴレル think「ねえ、この歌、知ってる。／幕が下りるとき、いつも遠くで鳴ってるやつだ。」
music story_bgm/lullaby
pose アヴレル still
pose ニムサ still
wait 3
オストレル think「……七小節で、止まりますね。何度でも。／八小節めが、ありません。」
アヴレル point「途中でやめるの、いちばん気になる！／歌ってる人に、聞きに行こう！」
